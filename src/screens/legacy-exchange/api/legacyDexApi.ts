/*
 * Holds the older exchange's calls to the API service: rewards, deposits, trades, their history
 * and the follow-up messages. Most of the work is renaming fields to the service's spelling and
 * rounding amounts down. The history is cached for a short time and joined with the caller's
 * accounts and coins. `tradeShadeKyber` relies on contract addresses that must have been stored in
 * `TRADING` beforehand.
 */
import type { SDXTradeRow } from 'chain-sdk'
import { TRADING } from '@/constants/trading'
import { apiServiceClient } from '@/services/apiServiceClient'
import { cachePromise, KEYS } from '@/services/memoryCache'
import { DepositResponse } from '../models/DepositResponse'
import { RewardModel } from '../models/RewardModel'
import { ShadeDexTradeHistoryModel } from '../models/ShadeDexTradeHistoryModel'
import { withQuery } from './query'

/**
 * In milliseconds: for 15 seconds the same page for the same accounts is answered from memory.
 */
const HISTORY_LIFETIME = 15_000

const getRewards = async (wallet: string): Promise<RewardModel[]> => {
  const path = withQuery('auth/liquidity-reward', { wallet })
  // `List` is required here: a reply without it makes the call reject, while the history below
  // takes a missing `Data` for an empty page.
  const { List } = await apiServiceClient.get<{ List: ConstructorParameters<typeof RewardModel>[0][] }>(path)
  return List.map(row => new RewardModel(row))
}

interface Deposit {
  tokenId: string
  amount: number
  networkFee: number
  networkFeeTokenId: string
  receiverAddress: string
  type: number | string
  priority: string
  RawData?: unknown
}

/**
 * Amount and fee are cut to whole units, so 10.9 goes out as 10. The priority is sent in lower
 * case, and `RawData` is sent as false when the caller gives none.
 */
const deposit = async (request: Deposit): Promise<DepositResponse> =>
  new DepositResponse(
    await apiServiceClient.post<ConstructorParameters<typeof DepositResponse>[0]>('shadedefi/request-deposit', {
      TokenID: request.tokenId,
      Amount: Math.floor(request.amount),
      NetworkFee: Math.floor(request.networkFee),
      NetworkFeeTokenID: request.networkFeeTokenId,
      ReceiverAddress: request.receiverAddress,
      Type: request.type,
      FeeLevel: request.priority.toLowerCase(),
      RawData: request.RawData ?? false,
    }),
  )

interface Trade {
  depositId: number | string
  tradingFee: number
  buyTokenId: string
  buyAmount: number
  minimumAmount: number
  buyExpectedAmount: number
}

/**
 * All four amounts are rounded down, the minimum too: 3.9 is sent as 3. `depositId` ties the trade
 * to a deposit.
 */
const trade = (request: Trade) =>
  apiServiceClient.post('shadedefi/request-shadedex-trade', {
    DepositID: request.depositId,
    TradingFee: Math.floor(request.tradingFee),
    BuyTokenID: request.buyTokenId,
    BuyAmount: Math.floor(request.buyAmount),
    MinimumAmount: Math.floor(request.minimumAmount),
    BuyExpectedAmount: Math.floor(request.buyExpectedAmount),
  })

/**
 * The service may give a trade directly or wrapped in `history`; the type refers to itself to
 * allow for both.
 */
type HistoryEntry = SDXTradeRow & { paymentAddress?: string; history?: HistoryEntry }

/** One page of the accounts' trades, newest first; pages count from 1. */
const getHistories = (
  accounts: readonly { PaymentAddress?: string; name?: string; AccountName?: string }[],
  tokens: readonly { id?: string; tokenId?: string; symbol?: string; shadeDecimals?: number }[],
  page = 1,
  limit = 10,
): Promise<ShadeDexTradeHistoryModel[]> => {
  // Used twice: as the filter in the request and as part of the cache key. The order of the
  // accounts counts, so the same accounts in another order are fetched anew.
  const wallets = accounts.map(({ PaymentAddress }) => PaymentAddress).join(',')
  // Coins come in two shapes, and `id` wins where both fields exist. An unknown coin gives
  // undefined, which is passed on to the model.
  const tokenOf = (id: string) => tokens.find(token => (token.id ?? token.tokenId) === id)

  const modelOf = (entry: HistoryEntry) => {
    // What is read below comes from the inner row when there is one, including the payment address
    // that finds the account.
    const row = entry.history ?? entry
    const account = accounts.find(({ PaymentAddress }) => PaymentAddress === row.paymentAddress)
    // The caller's own name for the account goes before the one in the row, which remains when no
    // account matches.
    const accountName = account?.name ?? account?.AccountName ?? row.accountName
    return new ShadeDexTradeHistoryModel({
      history: { ...row, sellToken: tokenOf(row.sellTokenId), buyToken: tokenOf(row.buyTokenId), accountName },
    })
  }
  // Maps the rows before they are cached, so a cached page keeps the coin and account names of the
  // call that fetched it. Other `tokens` on a later call have no effect until the entry expires.
  const fetchPage = async () => {
    const body = { Page: page, Limit: limit, Wallets: wallets }
    const reply = await apiServiceClient.post<{ Data?: HistoryEntry[] } | undefined>(
      'shadedefi/history-shadedex-trade',
      body,
    )
    return (reply?.Data ?? []).map(modelOf)
  }
  // With the page alone as its key, one account's report would carry the trades of another.
  return cachePromise(`${KEYS.SHADEDEX_HISTORY}-${page}-${limit}-${wallets}`, fetchPage, HISTORY_LIFETIME)
}

interface OutsideTrade {
  depositId: number | string
  sellTokenAddress: string
  sellAmount: number | string
  buyTokenAddress: string
  expectAmount: number | string
  protocol?: string
  maxAmountOut?: number | string
}

const tradeShadeKyber = ({ protocol, ...request }: OutsideTrade) => {
  // Read at the time of the call, since `getDAppAddresses` of `uniswapService` fills them in while
  // the app runs. Before that there may be no address to send.
  const addresses: Record<string, string | undefined> = TRADING.getDAppAddresses()
  // The address is looked up by the protocol's exact spelling, whereas the check for Uniswap
  // ignores case. Uniswap is sent `maxAmountOut` as the expected amount, the others
  // `expectAmount`.
  return apiServiceClient.post('/uniswap/execute', {
    SrcTokens: request.sellTokenAddress,
    SrcQties: request.sellAmount,
    DestTokens: request.buyTokenAddress,
    DappAddress: addresses[protocol || TRADING.PROTOCOLS.KYBER],
    DepositId: request.depositId,
    ExpectAmount: protocol?.toLowerCase() === 'uniswap' ? request.maxAmountOut : request.expectAmount,
  })
}

/** What the older exchange asks of the API service. */
export const legacyDexApi = {
  getRewards,
  deposit,
  trade,
  getHistories,
  tradeShadeKyber,
  // Reports the transaction that paid the fee for an earlier deposit; it goes to the path that
  // also executes trades, with a different body.
  submitChargeFeeTx: ({ feeTxId, depositId }: { feeTxId: string; depositId: number | string }) =>
    apiServiceClient.post('uniswap/execute', { ID: depositId, ChargeFeesTx: feeTxId }),
  submitRawDataShadeDexHandler: (body: object) =>
    apiServiceClient.post('shadedefi/submit-raw-data-shadedex-trade', body),
}
