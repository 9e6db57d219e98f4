import { BURNER_ADDRESS, publicKeyOfAddress } from '../chain/addresses'
import { fromAmount, sum } from '../chain/amounts'
import { openMemo } from '../chain/memo'
import type { NodeOutput, NodeTransaction } from '../chain/node'
import { ExchangeType, MetadataType } from '../chain/requests'
import { ConfirmedTx, PendingTx, PrivacyVersion, QIVIDSTR, TX_STATUS, TX_TYPE } from '../constants'
import type { AccountWallet } from './AccountWallet'
import type { ReceivedTx, SentTx, StoredTx } from './historyTypes'

// History rows of one token, made from the transactions of an account.

const TYPE_TEXT: Record<number, string> = {
  [TX_TYPE.SEND]: 'Send',
  [TX_TYPE.PROVIDE]: 'Provide',
  [TX_TYPE.CONVERT]: 'Convert',
  [TX_TYPE.CONSOLIDATE]: 'Consolidate',
  [TX_TYPE.INIT_TOKEN]: 'Create coin',
  [TX_TYPE.STAKE]: 'Stake',
  [TX_TYPE.UNSTAKE]: 'Unstake',
  [TX_TYPE.WITHDRAW_REWARD]: 'Withdraw reward',
  [TX_TYPE.MINT_NFT]: 'Mint ticket',
  [TX_TYPE.TRADE]: 'Trade',
  [TX_TYPE.ORDER_LIMIT]: 'Limit order',
  // To the chain a cancel and a claim are the same.
  [TX_TYPE.CANCEL_ORDER_LIMIT]: 'Close order',
  [TX_TYPE.CONTRIBUTE]: 'Add liquidity',
  [TX_TYPE.WITHDRAW_CONTRIBUTION]: 'Remove liquidity',
}

const TYPE_OF_REQUEST: Record<number, number> = {
  [MetadataType.CONVERT]: TX_TYPE.CONVERT,
  [MetadataType.STAKE]: TX_TYPE.STAKE,
  [MetadataType.STOP_AUTO_STAKE]: TX_TYPE.UNSTAKE,
  [MetadataType.WITHDRAW_REWARD]: TX_TYPE.WITHDRAW_REWARD,
  [MetadataType.MINT_TICKET]: TX_TYPE.MINT_NFT,
  [MetadataType.POOL_STAKE]: TX_TYPE.STAKE,
  [MetadataType.POOL_UNSTAKE]: TX_TYPE.UNSTAKE,
  [MetadataType.POOL_REWARD]: TX_TYPE.WITHDRAW_REWARD,
  [MetadataType.PANCAKE_TRADE]: TX_TYPE.TRADE,
  [ExchangeType.SWAP]: TX_TYPE.TRADE,
  [ExchangeType.ORDER]: TX_TYPE.ORDER_LIMIT,
  [ExchangeType.WITHDRAW_ORDER]: TX_TYPE.CANCEL_ORDER_LIMIT,
  [ExchangeType.CONTRIBUTE]: TX_TYPE.CONTRIBUTE,
  [ExchangeType.REMOVE_LIQUIDITY]: TX_TYPE.WITHDRAW_CONTRIBUTION,
  [ExchangeType.WITHDRAW_FEES]: TX_TYPE.WITHDRAW_REWARD,
  [MetadataType.EXCHANGE_TRADE]: TX_TYPE.TRADE,
  [MetadataType.EXCHANGE_CONTRIBUTION]: TX_TYPE.CONTRIBUTE,
  [MetadataType.EXCHANGE_WITHDRAWAL]: TX_TYPE.WITHDRAW_CONTRIBUTION,
  [MetadataType.EXCHANGE_FEE_WITHDRAWAL]: TX_TYPE.WITHDRAW_REWARD,
}

const STATUS_TEXT: Record<number, string> = {
  [TX_STATUS.PROCESSING]: 'Processing',
  [TX_STATUS.TXSTATUS_FAILED]: 'Failed',
  [TX_STATUS.TXSTATUS_PENDING]: 'Pending',
  [TX_STATUS.TXSTATUS_SUCCESS]: 'Success',
}

export const statusOf = (status: number) => ({ status, statusStr: STATUS_TEXT[status] ?? '' })

/** "INVALID AMOUNT", as services write a status, as the history shows it. */
export const sentence = (text: string) => text.charAt(0) + text.slice(1).toLowerCase()

const chainStatus = ({ Confirmed }: NodeTransaction) =>
  statusOf(Confirmed ? TX_STATUS.TXSTATUS_SUCCESS : TX_STATUS.TXSTATUS_PENDING)

const total = (outputs: NodeOutput[]) => sum(outputs.map(({ Amount }) => BigInt(Amount)))

const isMine = (account: AccountWallet) => (output: NodeOutput) =>
  output.Address === account.PaymentAddress || publicKeyOfAddress(output.Address) === account.texts.PublicKey

const typeOf = ({ Metadata }: NodeTransaction): number => {
  if (!Metadata) return TX_TYPE.SEND
  if (Metadata.Type === MetadataType.TRANSFER && typeof Metadata.TxType === 'number') return Metadata.TxType
  return TYPE_OF_REQUEST[Metadata.Type] ?? TX_TYPE.SEND
}

/** The account's own coins have only changed their form. */
const isUpkeep = (transaction: NodeTransaction) => {
  const type = typeOf(transaction)
  return type === TX_TYPE.CONVERT || type === TX_TYPE.CONSOLIDATE
}

/** What the account paid in the token. Requests that pay nothing and payments to oneself count too. */
const paidOutputs = (
  account: AccountWallet,
  transaction: NodeTransaction,
  tokenID: string,
): NodeOutput[] | undefined => {
  const { Sender, Outputs, Metadata } = transaction
  if (Sender !== account.texts.PublicKey || Metadata?.Type === MetadataType.INIT_TOKEN) return undefined
  const mine = isMine(account)
  const paid = Outputs.filter(output => output.TokenID === tokenID && !mine(output))
  if (paid.length) return paid
  if (!Outputs.every(mine)) return undefined
  // Nothing left the account but the fee: a request without a payment, or a payment to oneself, which comes first.
  const isRequest = Metadata && Metadata.Type !== MetadataType.TRANSFER && !isUpkeep(transaction)
  if (isRequest) return tokenID === QIVIDSTR ? [] : undefined
  return Outputs[0]?.TokenID === tokenID ? Outputs.slice(0, 1) : undefined
}

/** Its coins went to another chain. */
const isBurn = ({ Metadata }: NodeTransaction) => typeof Metadata?.RemoteAddress === 'string'

const isBurnt = ({ Address }: NodeOutput) => Address === BURNER_ADDRESS

/** What QIV pays beside QIV that is burnt stays on this chain: the fee of the bridge. */
const amountAndFee = (transaction: NodeTransaction, paid: NodeOutput[], tokenID: string) => {
  const burnt = isBurn(transaction) && tokenID === QIVIDSTR ? paid.filter(isBurnt) : []
  const amount = total(burnt.length ? burnt : paid)
  return { amount: fromAmount(amount), fee: fromAmount(BigInt(transaction.Fee) + total(paid) - amount) }
}

/** By reader, transaction and message. Memos take a key agreement each to open, and histories are read again and again. */
const memos = new Map<string, string>()

const memoOf = (account: AccountWallet, transaction: NodeTransaction, output: NodeOutput | undefined): string => {
  // The text beside a burn is for the bridge.
  const info = isBurn(transaction) ? '' : transaction.Info
  if (!output?.Message) return info
  const { PublicKey } = account.texts
  const key = `${PublicKey} ${transaction.ID} ${output.Message}`
  let memo = memos.get(key)
  if (memo === undefined) {
    memo = openMemo(output.Message, account.keys.privateKey, output.Address, transaction.Sender === PublicKey)
    memos.set(key, memo)
  }
  return memo || info
}

/** Lists show no memos, so a row opens its own only when somebody reads it. */
const withMemo = <Row>(row: Row, open: () => string): Row =>
  Object.defineProperty(row, 'memo', { enumerable: true, get: open })

const sentText = (transaction: NodeTransaction, paid: NodeOutput[]) => {
  if (!isBurn(transaction)) return TYPE_TEXT[typeOf(transaction)] ?? 'Send'
  // Beside another coin's burn QIV pays the bridge. As "Send" to an unknown address that would read like a theft.
  return paid.some(isBurnt) ? 'Unshield' : 'Unshield fee'
}

/** The row of a transaction that the account sent, or nothing when it paid nothing in the token. */
export const sentRow = (account: AccountWallet, transaction: NodeTransaction, tokenID: string): SentTx | undefined => {
  const paid = paidOutputs(account, transaction, tokenID)
  if (!paid) return undefined
  const row = {
    txId: transaction.ID,
    txType: typeOf(transaction),
    txTypeStr: sentText(transaction, paid),
    time: transaction.Time,
    ...amountAndFee(transaction, paid, tokenID),
    ...chainStatus(transaction),
    tokenID,
    receiverAddress: paid[0]?.Address,
  }
  return withMemo(row, () => memoOf(account, transaction, paid[0]))
}

/** The row of a transaction that brought the account coins of the token, minted ones included. */
export const receivedRow = (
  account: AccountWallet,
  transaction: NodeTransaction,
  tokenID: string,
  version: number = PrivacyVersion.ver2,
): ReceivedTx | undefined => {
  const { Sender, Metadata } = transaction
  const isMint = Metadata?.Type === MetadataType.INIT_TOKEN && tokenID !== QIVIDSTR
  if (Sender === account.texts.PublicKey && !isMint) return undefined
  const received = transaction.Outputs.filter(
    output =>
      output.TokenID === tokenID && (output.Version ?? PrivacyVersion.ver2) === version && isMine(account)(output),
  )
  if (!received.length) return undefined
  const row = {
    txId: transaction.ID,
    txType: TX_TYPE.RECEIVE,
    txTypeStr: isMint ? 'Create coin' : 'Receive',
    time: transaction.Time,
    amount: fromAmount(total(received)),
    ...chainStatus(transaction),
    tokenID,
    metaData: Metadata ? JSON.stringify(Metadata) : '',
  }
  return withMemo(row, () => memoOf(account, transaction, received[0]))
}

/** A sent transaction in the form of the older lists, which take what was received from the full node. */
export const storedRow = (
  account: AccountWallet,
  transaction: NodeTransaction,
  tokenID: string,
): StoredTx | undefined => {
  const paid = paidOutputs(account, transaction, tokenID)
  if (!paid) return undefined
  const { amount: sent, fee } = amountAndFee(transaction, paid, tokenID)
  // These lists tell what left the account.
  const amount = isUpkeep(transaction) ? 0 : sent
  const isNative = tokenID === QIVIDSTR
  const row = {
    txID: transaction.ID,
    time: transaction.Time,
    isIn: false,
    receivers: paid.map(({ Address }) => Address),
    amountNativeToken: isNative ? amount : 0,
    amountShadeToken: isNative ? 0 : amount,
    feeNativeToken: fee,
    feeShadeToken: 0,
    tokenSymbol: isNative ? 'QIV' : '',
    tokenID,
    status: transaction.Confirmed ? ConfirmedTx : PendingTx,
    ...(transaction.Metadata && { metaData: { Type: transaction.Metadata.Type } }),
    info: transaction.Info,
  }
  return withMemo(row, () => memoOf(account, transaction, paid[0]))
}
