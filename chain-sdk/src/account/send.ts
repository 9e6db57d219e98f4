import { MetadataType } from '../chain/requests'
import type { Metadata } from '../chain/transaction'
import { QIVIDSTR, TX_TYPE } from '../constants'
import { ErrorNumber, SdkError } from '../errors'
import type { AccountWallet } from './AccountWallet'
import { outputsOf, someOutputs } from './payments'
import { transact } from './transact'
import type * as t from './types'

/** Sends QIV. Resolves when the network has accepted the transaction; see `transact` for progress and failures. */
export const createAndSendNativeToken = (
  account: AccountWallet,
  { transfer, extra = {} }: t.NativeTokenRequest,
): Promise<t.TxResult> =>
  sendFrom(account, withoutSealedInfo(transfer, extra), extra, () =>
    outputsOf(account, transfer.qivPayments, { tokenID: QIVIDSTR, seal: extra.isEncryptMessage !== false }),
  )

/** Sends a token, and QIV beside it where a service wants its fee. The network fee is always paid in QIV. */
export const createAndSendPrivacyToken = (
  account: AccountWallet,
  { transfer, extra = {} }: t.PrivacyTokenRequest,
): Promise<t.TxResult> =>
  sendFrom(account, withoutSealedInfo(transfer, extra), extra, () => [
    ...someOutputs(
      outputsOf(account, transfer.tokenPayments, {
        tokenID: transfer.tokenID,
        seal: extra.isEncryptMessageToken !== false,
      }),
    ),
    ...outputsOf(account, transfer.qivPayments, { tokenID: QIVIDSTR, seal: extra.isEncryptMessage !== false }),
  ])

type Transfer = Pick<t.PrivacyTokenRequest['transfer'], 'fee' | 'info' | 'qivPayments'> & {
  tokenPayments?: t.Payment[]
}

/** `info` stands on the chain in the clear, so it must not repeat a memo that is sealed for its receiver. */
const withoutSealedInfo = (
  { fee, info, qivPayments = [], tokenPayments = [] }: Transfer,
  extra: NonNullable<t.PrivacyTokenRequest['extra']>,
) => {
  const sealed = [
    ...(extra.isEncryptMessage === false ? [] : qivPayments),
    ...(extra.isEncryptMessageToken === false ? [] : tokenPayments),
  ]
  const isSealed = sealed.some(payment => ('PaymentAddress' in payment ? payment.Message : payment.message) === info)
  return { fee, info: isSealed ? '' : info }
}

const sendFrom = async (
  account: AccountWallet,
  { fee, info }: { fee: t.NativeTokenRequest['transfer']['fee']; info?: string },
  { metadata, txType = TX_TYPE.SEND, txHandler, txHashHandler }: t.TxExtra,
  outputs: () => ReturnType<typeof outputsOf>,
): Promise<t.TxResult> =>
  transact(account, {
    outputs: someOutputs(outputs()),
    fee,
    info,
    metadata: metadata || txType !== TX_TYPE.SEND ? transferMetadata(metadata, txType) : undefined,
    txHandler,
    txHashHandler,
  })

const transferMetadata = (metadata: object | undefined, txType: number): Metadata => ({
  Type: MetadataType.TRANSFER,
  ...metadata,
  TxType: txType,
})

/** Makes a new token and pays all of it as asked. Its id follows from the transaction, so nobody else can have it. */
export const createAndSendInitTokenTx = async (
  account: AccountWallet,
  { transfer, extra }: t.InitTokenRequest,
): Promise<t.TxResult & { tokenID: string }> => {
  const { tokenName, tokenSymbol } = extra
  if (!tokenName || !tokenSymbol) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'A token needs a name and a symbol.')
  const { mintedTokenID, ...result } = await transact(account, {
    outputs: [],
    mint: someOutputs(outputsOf(account, transfer.tokenPayments, { tokenID: '' })),
    fee: transfer.fee,
    info: transfer.info,
    metadata: { Type: MetadataType.INIT_TOKEN, TokenName: tokenName, TokenSymbol: tokenSymbol },
  })
  return { ...result, tokenID: mintedTokenID!, tokenSymbol }
}
