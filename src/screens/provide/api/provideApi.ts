/*
 * Loads the pool's configuration, balances and history, and sends the requests that change them. A
 * loader passes its raw answer through read, so a caller gets either checked records or a
 * rejection with one fixed sentence. Configuration and balances are cached, the balances under a
 * key for each address. The requests that move balances go through change, which clears that key
 * whether the service answered or failed and still hands on the result or the error. The two
 * checks post directly and leave the cache as it is.
 */
import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { apiServiceClient, CANCEL_KEY } from '@/services/apiServiceClient'
import { cachePromise, clearCache, KEYS } from '@/services/memoryCache'
import { tellApiService } from '@/services/tellApiService'
import { PoolConfigModel, type PoolCoinConfig, type RawPoolConfig } from '../models/poolConfig'
import { PoolHistory, type HistoryAccount, type HistoryCoin, type RawPoolHistory } from '../models/poolHistory'
import { POOL_AMOUNTS, UserCoinPoolModel, type RawPoolBalance } from '../models/userCoinPool'

/** Builds records from an answer. One of another shape fails with a sentence. */
const read = <Records>(build: () => Records, isSound: (records: Records) => boolean): Records => {
  // Stays undefined when the records were built but found unsound, so the cause of the final error
  // tells a failed check from a thrown one.
  let cause: unknown
  try {
    // Building and checking share the try: a TypeError from a missing list or from a check that
    // reads a missing value is turned into the same sentence.
    const records = build()
    if (isSound(records)) return records
  } catch (error) {
    cause = error
  }
  throw new Error(UNREADABLE_ANSWER, { cause })
}

/**
 * An empty string counts as a text; null, undefined and numbers don't.
 */
const areTexts = (...values: unknown[]) => values.every(value => typeof value === 'string')

export const getPoolConfigNoCache = async (): Promise<PoolConfigModel> => {
  const raw = await apiServiceClient.get<RawPoolConfig>(`pool/staker/configs?${CANCEL_KEY}`)
  // One unsound coin rejects the whole configuration. An empty coin list passes if the master
  // address is a text. A termID of 0 passes as well, since the comparison with null refuses only
  // null and undefined.
  return read(
    () => new PoolConfigModel(raw),
    ({ masterAddress, coins }) =>
      areTexts(masterAddress) &&
      coins.every(({ id, name, symbol, termID }) => areTexts(id, name, symbol) && termID != null),
  )
}

/**
 * The loader takes no arguments, so one key serves all accounts.
 */
export const getPoolConfig = (): Promise<PoolConfigModel> => cachePromise(KEYS.PoolConfig, getPoolConfigNoCache, 60_000)

/** Gives the loader. */
export const getUserPoolDataNoCache =
  (paymentAddress: string, coins: readonly PoolCoinConfig[]) => async (): Promise<UserCoinPoolModel[]> => {
    const raw = await apiServiceClient.get<RawPoolBalance[]>(
      `/pool/staker/balance-info?shade_stake_address=${paymentAddress}&${CANCEL_KEY}`,
    )
    // An answer that isn't an array throws at map. An amount that came out as NaN fails too,
    // because NaN >= 0 is false; a negative one is refused likewise. An empty array is sound: it
    // is an account without provisions.
    return read(
      () => raw.map(row => new UserCoinPoolModel(row, coins)),
      rows => rows.every(row => areTexts(row.id, row.symbol) && POOL_AMOUNTS.every(amount => row[amount] >= 0)),
    )
  }

/**
 * The key is built from the address alone. It must stay the same key that change clears, or a
 * withdrawal would leave the old balances on show.
 */
export const getUserPoolData = (paymentAddress: string, coins: readonly PoolCoinConfig[]) =>
  cachePromise(KEYS.PoolUserData(paymentAddress), getUserPoolDataNoCache(paymentAddress, coins), 5000)

/** Provisions, withdrawals and migrations, newest first. Pages count from 1. */
export const getHistories = async (
  account: HistoryAccount,
  page: number,
  limit: number,
  coins: readonly HistoryCoin[],
): Promise<{ items: PoolHistory[]; total: number }> => {
  // The type list in the query limits the history to those kinds of entry, so a new kind has to be
  // added here before it can appear.
  const raw = await apiServiceClient.get<{ Items: RawPoolHistory[]; Total: number }>(
    `/pool/staker/history?shade_stake_address=${account.PaymentAddress}&page=${page}&limit=${limit}&type=1,2,6,8&${CANCEL_KEY}`,
  )
  // A missing Items throws at map, and a single entry without a text coinId rejects the whole page
  // instead of being skipped.
  return read(
    () => ({ items: raw.Items.map(item => new PoolHistory(item, account, coins)), total: raw.Total }),
    ({ items }) => items.every(({ coinId }) => areTexts(coinId)),
  )
}

/**
 * Spread into the body of a request. The token is optional because provide may be called without
 * one; its key is then there with the value undefined.
 */
const captcha = (token?: string) => ({ 'g-recaptcha-response': token, CaptchaVersion: 'v3' })

/** A request that moves balances. Even one whose answer was lost may have: the cached rows no longer hold. */
const change = (path: string, body: { ShadeStakeAddress: string } & Record<string, unknown>): Promise<unknown> =>
  tellApiService(`/pool/staker/${path}`, body).finally(() => clearCache(KEYS.PoolUserData(body.ShadeStakeAddress)))

/** All that the service must be told of a transaction that pays the pool. */
export interface ProvideReport {
  /**
   * Goes out as ShadeStakeAddress, the field by which change finds the cached rows to clear.
   */
  paymentAddress: string
  signPublicKeyEncode: string
  /** The transaction's id. */
  tx: string
  rawData: string
  /** Base units that the pool receives. */
  amount: number
  tokenId: string
  locked: boolean
  termID: number
}

/**
 * The captcha token is kept apart from the report, so one report can be sent again with a fresh
 * token.
 */
export const submitProvideRawTx = (report: ProvideReport & { captchaCode: string }) =>
  change('submit-rawdata', {
    ShadeStakeAddress: report.paymentAddress,
    SignPublicKeyEncode: report.signPublicKeyEncode,
    QuorlanTx: report.tx,
    RawData: report.rawData,
    Amount: report.amount,
    TermID: report.termID,
    ...captcha(report.captchaCode),
    TokenID: report.tokenId,
    Locked: report.locked,
  })

/** The older report, which names neither coin nor term. */
export const provide = (
  paymentAddress: string,
  txId: string,
  signPublicKeyEncode: string,
  amount: number,
  captchaCode?: string,
) =>
  change('create-stake', {
    QuorlanTx: txId,
    ShadeStakeAddress: paymentAddress,
    SignPublicKeyEncode: signPublicKeyEncode,
    Amount: amount,
    ...captcha(captchaCode),
  })

/**
 * The address goes out under two names: ShadeStakeAddress, which change also needs for the cache,
 * and PaymentAddress. The verifyCode is the captcha token.
 */
export const migrateQIVProvide = (request: {
  paymentAddress: string
  signEncode: string
  verifyCode: string
  amount: number
  termID: number
}) =>
  change('migrate-to-qiv-lock', {
    ShadeStakeAddress: request.paymentAddress,
    PaymentAddress: request.paymentAddress,
    SignEncode: request.signEncode,
    Amount: request.amount,
    TermID: request.termID,
    ...captcha(request.verifyCode),
  })

/** True while an earlier provision of the coin is being processed. */
export const checkPreviousProvision = ({ tokenId, paymentAddress }: { tokenId: string; paymentAddress: string }) =>
  apiServiceClient.post<boolean>('/pool/staker/check-provision-pending', {
    ShadeStakeAddress: paymentAddress,
    TokenID: tokenId,
  })

/** All rewards of flexible provisions. The signature is over the amount 0. */
export const withdrawReward = (paymentAddress: string, signEncode: string, captchaCode: string) =>
  change('withdraw-reward', {
    ShadeStakeAddress: paymentAddress,
    SignEncode: signEncode,
    PaymentAddress: paymentAddress,
    Amount: 0,
    ...captcha(captchaCode),
  })

/**
 * Takes an amount of one coin, where withdrawReward names no coin and sends the amount 0.
 */
export const withdrawProvision = (
  paymentAddress: string,
  signEncode: string,
  amount: number,
  tokenId: string,
  captchaCode: string,
) =>
  change('create-unstake', {
    ShadeStakeAddress: paymentAddress,
    SignEncode: signEncode,
    Amount: amount,
    TokenID: tokenId,
    ...captcha(captchaCode),
  })

/** Those of the transactions that are node rewards. */
export const checkShadeNodeReward = (txs: readonly string[]) =>
  apiServiceClient.post<string[]>('/shadenode/check-tx', { Txs: txs }, { timeout: 100_000 })
