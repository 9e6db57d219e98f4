import { isMaybeSent } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'

export const ownMessageOf = (failure: unknown): string | undefined =>
  typeof failure === 'string' ? failure : (failure as Error | null | undefined)?.message

/** Why a payment failed, with the chain's code if it refused; the usual text for that only says "not quite right". */
export const failureText = (failure: unknown): string =>
  isMaybeSent(failure) ? failure.message : new ExHandler(failure).getMessage(ownMessageOf(failure))

export const showFailure = (failure: unknown): void => {
  new ExHandler(failure).setMessage(failureText(failure)).showErrorToast()
}
