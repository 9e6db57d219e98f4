import { isMaybeSent, MaybeSentError } from 'chain-sdk'
import { genCode, TYPES } from '@/errors/codeString'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { claimOnce, payOnce } from '@/services/payOnce'
import type { AccountRequest } from '@/services/wallet/accountOperation'
import { accountServices } from '@/services/wallet/accountServices'
import { failure, SUCCESS, type Outcome } from './outcome'

interface SignedRequest extends AccountRequest {
  /** Its kind, the account's address and the coin: with the amount, what makes two requests the same one. */
  subject: [kind: string, paymentAddress: string, tokenId: string]
  /** Base units; what the account signs. 0 for all rewards that have come since the last time. */
  amount: number
  post: (signEncode: string, token: string) => Promise<unknown>
  fallback?: string
}

/** The service numbers its refusals. An error without a number is from something in between, which can't know. */
const UNNUMBERED = genCode(TYPES.API_ERROR, 'undefined')

const isRefusal = (error: unknown) =>
  error instanceof CustomError && error.code !== ErrorCode.network_make_request_failed && error.code !== UNNUMBERED

/**
 * A withdrawal or a migration. The service would carry out the same one twice, so one that got no answer counts as a
 * payment that may have been sent.
 */
export const sendSignedRequest = async (
  freshToken: () => Promise<string>,
  { account, wallet, subject, amount, post, fallback }: SignedRequest,
): Promise<Outcome> => {
  try {
    const token = await freshToken()
    const signEncode = await accountServices.signPoolWithdraw({ account, wallet, amount })
    const once = amount ? payOnce : claimOnce
    await once([...subject, amount], () =>
      post(signEncode, token).catch((error: unknown) => {
        throw isRefusal(error) ? error : new MaybeSentError('')
      }),
    )
    return SUCCESS
  } catch (error) {
    return failure(error, isMaybeSent(error), fallback)
  }
}
