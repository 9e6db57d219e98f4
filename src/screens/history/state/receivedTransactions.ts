/*
 * Turns the transactions that a node reports as received into history rows for one coin, and
 * decides whether such a row is really a payment by the account itself. The rows carry the serial
 * numbers of the coins that the transaction spent, which `getTypeHistoryReceive` compares with the
 * account's own spent coins.
 */
import uniqBy from 'lodash/uniqBy'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { QIV_ID } from '@/constants/tokenIds'
import type { ReceiveHistoryRow } from '@/screens/coins/models/historyEntry'
import type { ReceivedTransaction } from '@/services/nodeRequests'
import { Decimal, humanAmount } from '@/utils/numbers/decimal'
import { inUTC } from '../models/historyTexts'

const { SEND, RECEIVE } = CONSTANT_COMMONS.HISTORY.TYPE

export type ReceiveHistoryItem = Pick<
  ReceiveHistoryRow,
  | 'txID'
  | 'time'
  | 'isPrivacy'
  | 'amount'
  | 'tokenId'
  | 'serialNumbers'
  | 'metaData'
  | 'privacyCustomTokenProofDetail'
  | 'isMintedToken'
>

/** With every digit: a sum of numbers would be rounded. */
const total = (coins: ReceivedTransaction['ReceivedAmounts'][string]): string =>
  coins.reduce((sum, coin) => sum.plus(humanAmount(coin.CoinDetails?.Value)), new Decimal(0)).toFixed()

/**
 * Expects a transaction in the node's form. Empty metadata becomes `null`, while other text has to
 * be JSON, as a parse error goes on to the caller.
 */
const toItem = (tokenId: string, transaction: ReceivedTransaction): ReceiveHistoryItem => {
  // No inputs of this coin means that the transaction spent none of it, so the coins count as
  // minted. QIV is excepted from that.
  const serialNumbers = transaction.InputSerialNumbers[tokenId] ?? []
  return {
    txID: transaction.Hash,
    time: inUTC(String(transaction.LockTime)),
    isPrivacy: transaction.IsPrivacy,
    amount: total(transaction.ReceivedAmounts[tokenId] ?? []),
    tokenId,
    serialNumbers,
    metaData: transaction.Metadata ? JSON.parse(transaction.Metadata) : null,
    privacyCustomTokenProofDetail: transaction.PrivacyCustomTokenProofDetail,
    isMintedToken: serialNumbers.length === 0 && tokenId !== QIV_ID,
  }
}

/**
 * A transaction belongs to the coin when `ReceivedAmounts` has its key, whatever the sum. Of
 * several with the same hash the first is kept.
 */
interface Received {
  tokenId: string
  histories: readonly ReceivedTransaction[]
}

/** The transactions that brought the coin, each once. */
export const handleFilterHistoryReceiveByTokenId = ({ tokenId, histories }: Received): ReceiveHistoryItem[] =>
  uniqBy(
    histories.filter(({ ReceivedAmounts }) => tokenId in ReceivedAmounts).map(history => toItem(tokenId, history)),
    ({ txID }) => txID,
  )

/**
 * Either list may be missing, which makes the transaction a received one. One shared number is
 * enough: spent `s1` against inputs `s0` and `s1` gives SEND. Coins without a serial number are
 * passed over.
 */
interface Spending {
  spentCoins?: readonly { SerialNumber?: string }[]
  serialNumbers?: readonly string[]
}

/** A transaction that spends the account's own coins is one that it sent: what came back is the change. */
export const getTypeHistoryReceive = ({ spentCoins = [], serialNumbers = [] }: Spending): number =>
  spentCoins.some(({ SerialNumber }) => SerialNumber && serialNumbers.includes(SerialNumber)) ? SEND : RECEIVE
