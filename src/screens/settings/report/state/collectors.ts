/*
 * Turns what the chain, the provide service, the bridge and the exchange know of an account into
 * rows of the report. Each collector takes the same subject, asks its source and hands times, tags
 * and quantities to `balanceChangeRow`. Sources that are asked coin by coin go through `forCoins`,
 * those with numbered pages through `readPages`. The receipts of the subject serve two collectors,
 * which share one reading of them. The rows come back unsorted, and nothing is matched between
 * collectors.
 */
import uniq from 'lodash/uniq'
import { inSlices, type StoredTx } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { getTokenList, isWholeList } from '@/screens/coins/api/tokenApi'
import { tokenService } from '@/screens/coins/api/tokenService'
import { getshadeTokenHistory } from '@/screens/history/api/bridgeHistoryApi'
import { loadAccountHistory, loadTokenHistoryWithToken } from '@/screens/history/state/historySources'
import {
  getTypeHistoryReceive,
  handleFilterHistoryReceiveByTokenId,
} from '@/screens/history/state/receivedTransactions'
import { legacyDexApi } from '@/screens/legacy-exchange/api/legacyDexApi'
import { checkShadeNodeReward, getHistories, getPoolConfig, getUserPoolData } from '@/screens/provide/api/provideApi'
import { withCoinDecimals } from '@/screens/provide/models/userCoinPool'
import { accountServices } from '@/services/wallet/accountServices'
import { mapSome } from '@/utils/async/mapSome'
import { UNKNOWN_DECIMALS, type Amount } from '@/utils/numbers/decimal'
import type { Dispatch } from '@/utils/store/state'
import { balanceChangeRow, quantity, shownQuantity, type BalanceChangeRow } from '../models/balanceChangeRow'
import { PAGE_SIZE, readPages } from './readPages'
import type { ReportCoin, ReportSubject } from './reportSubject'

/**
 * Reads one source of balance changes. A failure anywhere in it rejects, and costs all of its rows; one that costs only
 * some is given to `onGap`.
 */
export type Collector = (
  subject: ReportSubject,
  dispatch: Dispatch,
  onGap: (error: unknown) => void,
) => Promise<BalanceChangeRow[]>

/**
 * Metadata type that marks a receipt as a vNode reward. The shadeNode rewards are told by their
 * hashes instead, in `collectNodeRewardRows`.
 */
const NODE_REWARD_TYPE = 45

/**
 * For each of the three sources that are asked coin by coin, which keeps all connections of a browser busy. With more,
 * long histories on a weak line would wait for one another until their time is over.
 */
const COINS_AT_A_TIME = 3

const inQIV = (amount: Amount) => quantity(amount, QIV.shadeDecimals, QIV.symbol)
/**
 * What comes in is named by the external symbol, while `coinSendRow` uses the coin's own. An empty
 * external symbol falls back to `symbol` too, hence `||`.
 */
const asReceived = (amount: Amount, coin: ReportCoin) =>
  quantity(amount, coin.shadeDecimals, coin.externalSymbol || coin.symbol)

const forCoins = <Found>(coins: ReportCoin[], find: (coin: ReportCoin) => Promise<Found[]>): Promise<Found[]> =>
  mapSome(coins, COINS_AT_A_TIME, find).then(found => found.flat())

/**
 * The loader is given no account, so the subject stays unused. Both quantities are in QIV here;
 * those of other coins are made in `coinSendRow`.
 */
export const collectNativeSendRows: Collector = async (_subject, dispatch) =>
  (await dispatch(loadAccountHistory())).map(({ time, amountNativeToken, feeNativeToken }) =>
    balanceChangeRow({ time, tag: 'Send', sent: inQIV(amountNativeToken), fee: inQIV(feeNativeToken) }),
  )

const coinSendRow = (tx: StoredTx, coin: ReportCoin) => {
  // Decided for the amount and the fee separately, as one transaction may mix them. With an own
  // amount of 2500000 at 6 decimals and a native fee of 100, the row says 2.5 of the coin, but
  // takes the 100 as base units of QIV. A native value of zero, or a missing one, means the coin's
  // own value.
  const either = (native: Amount, own: Amount) =>
    Number(native) ? inQIV(native) : quantity(own, coin.shadeDecimals, coin.symbol)
  return balanceChangeRow({
    time: tx.time,
    tag: 'Send',
    sent: either(tx.amountNativeToken, tx.amountShadeToken),
    fee: either(tx.feeNativeToken, tx.feeShadeToken),
  })
}

/**
 * The followed coins never contain QIV, so its sends come from `collectNativeSendRows` alone.
 */
export const collectTokenSendRows: Collector = async ({ followedCoins }, dispatch, onGap) =>
  forCoins(await followedCoins(), async coin =>
    (await dispatch(loadTokenHistoryWithToken(coin, onGap))).map(tx => coinSendRow(tx, coin)),
  )

/**
 * If one half rejects, the rows of the other are lost with it, as the rule for a `Collector` has
 * it.
 */
export const collectSendRows: Collector = async (...given) =>
  (await Promise.all([collectNativeSendRows(...given), collectTokenSendRows(...given)])).flat()

/**
 * Works in two passes: first the receipts of all coins, then the spent coins, and those only for
 * coins that received something. Both are needed to tell what kind of receipt a transaction is.
 */
export const collectReceiveRows: Collector = async ({ account, wallet, allCoins, receipts }) => {
  const received = await forCoins(await allCoins(), async coin =>
    handleFilterHistoryReceiveByTokenId({ tokenId: coin.id, histories: await receipts(coin.id) }).map(item => ({
      coin,
      item,
    })),
  )
  // Keyed by serial number, so that the coins a transaction spends are found without a search
  // through the whole list.
  const spentCoinsOf = async (id: string) => {
    const coins = await accountServices.getListAccountSpentCoins(account, wallet, id)
    return [id, new Map(coins.map(coin => [coin.SerialNumber, coin]))] as const
  }
  // All at once: who asks for spent coins at the same time shares a look at the chain.
  const spentCoins = new Map(await Promise.all(uniq(received.map(({ coin }) => coin.id)).map(spentCoinsOf)))

  const rows: BalanceChangeRow[] = []
  await inSlices(received, ({ coin, item: { time, amount, metaData, serialNumbers } }) => {
    // There may be thousands of both: only the coins that this one spends are compared.
    const ownCoins = serialNumbers.flatMap(number => spentCoins.get(coin.id)?.get(number) ?? [])
    const type = getTypeHistoryReceive({ spentCoins: ownCoins, serialNumbers })
    // A zero amount, or one that is no number, changes no balance. Transactions that
    // `getTypeHistoryReceive` puts under another type aren't receipts for the report either.
    if (!Number(amount) || type !== CONSTANT_COMMONS.HISTORY.TYPE.RECEIVE) return
    const tag = metaData?.Type === NODE_REWARD_TYPE ? 'Withdraw reward (vNode)' : 'Receive'
    rows.push(balanceChangeRow({ time, tag, received: asReceived(amount, coin) }))
  })
  return rows
}

/**
 * The order matters: the config names the pool's coins, the balances are read for these, and the
 * histories need the balances with their decimals to turn entries into amounts of a coin.
 */
export const collectProvideRows: Collector = async ({ account, coinOf }) => {
  const balances = await getUserPoolData(account.PaymentAddress ?? '', (await getPoolConfig()).coins)
  const coins = balances.map(row => withCoinDecimals(row, coinOf))
  // No list has named the coin yet: any amount of it would be a guess.
  if (coins.some(({ shadeDecimals }) => shadeDecimals === UNKNOWN_DECIMALS)) throw new Error(UNREADABLE_ANSWER)
  // `readPages` counts from 0, the service from 1: index 0 asks for page 1.
  const pageAt = async (index: number) => (await getHistories(account, index + 1, PAGE_SIZE, coins)).items
  // Filtered only after all pages are read. `readPages` takes a page with fewer than `PAGE_SIZE`
  // entries for the last, so dropping 3 of 100 inside `pageAt` would end the reading at 97.
  return (await readPages(pageAt, ({ id }) => id))
    .filter(({ status }) => status === 'Successful')
    .map(({ time1, amount, coin, type }) =>
      balanceChangeRow({
        time: time1,
        tag: type === 'Withdraw reward' ? 'Withdraw reward (Provide)' : type,
        received: quantity(amount, coin?.shadeDecimals, coin?.symbol),
      }),
    )
}

export const collectBridgeRows: Collector = async ({ account, signPublicKeyEncode, allCoins }) => {
  const paymentAddress = account.PaymentAddress
  // Without an address or a key there is nothing to ask with. This gives no rows and doesn't count
  // as a failure.
  if (!paymentAddress || !signPublicKeyEncode) return []
  return forCoins(await allCoins(), async coin =>
    ((await getshadeTokenHistory({ paymentAddress, tokenId: coin.id, signPublicKeyEncode })) ?? [])
      .filter(({ statusText }) => statusText === 'SUCCESS')
      .map(({ createdAt, quorlanAmount, isShieldTx }) =>
        balanceChangeRow({
          time: createdAt,
          tag: isShieldTx ? 'Shield' : 'Unshield',
          received: asReceived(quorlanAmount, coin),
        }),
      ),
  )
}

export const collectTradeRows: Collector = async ({ account }) => {
  const [listed, minted] = await Promise.all([getTokenList(), tokenService.getPrivacyTokens()])
  const tokens = tokenService.mergeTokens(minted, listed)
  // Tells what a trade without its coin means. With both lists whole the coin is one that they
  // don't name; with a part missing it may just not have been loaded, and then the amounts can't
  // be relied on.
  const isWhole = [listed, minted].every(isWholeList)
  const pageAt = async (index: number) => {
    const trades = await legacyDexApi.getHistories([account], tokens, index + 1, PAGE_SIZE)
    // Without its coin an amount is left in base units, which is right only for a coin that was minted here.
    if (!isWhole && trades.some(({ buyToken, sellToken }) => !buyToken || !sellToken))
      throw new Error(UNREADABLE_ANSWER)
    return trades
  }
  // The request time is in seconds and becomes milliseconds: 1700000000 gives 1700000000000. A
  // missing or zero time is passed on as it is, not multiplied. The status is in lower case here,
  // unlike that of the provide history.
  return (await readPages(pageAt, ({ id }) => id))
    .filter(({ status }) => status === 'successful')
    .map(trade =>
      balanceChangeRow({
        time: trade.requestTime && trade.requestTime * 1000,
        tag: trade.type,
        received: shownQuantity(trade.buyAmount, trade.buyTokenSymbol),
        sent: shownQuantity(trade.sellAmount, trade.sellTokenSymbol),
        fee: shownQuantity(trade.networkFee, trade.networkFeeTokenSymbol),
      }),
    )
}

export const collectNodeRewardRows: Collector = async ({ receipts }) => {
  // Shared with `collectReceiveRows`: whoever asks second gets the same promise, so QIV is read
  // once.
  const nativeReceipts = await receipts(QIV.id)
  const hashes = await checkShadeNodeReward(nativeReceipts.map(({ Hash }) => Hash))
  // Without this check a missing answer would make an empty set, and the report would lack all
  // these rewards without naming a failure.
  if (!Array.isArray(hashes)) throw new Error(UNREADABLE_ANSWER)
  const rewards = new Set(hashes)
  // These receipts also pass through `collectReceiveRows`, so a reward can stand there a second
  // time.
  const histories = nativeReceipts.filter(({ Hash }) => rewards.has(Hash))
  return handleFilterHistoryReceiveByTokenId({ tokenId: QIV.id, histories }).map(({ time, amount }) =>
    balanceChangeRow({ time, tag: 'Withdraw reward (shadeNode)', received: inQIV(amount) }),
  )
}
