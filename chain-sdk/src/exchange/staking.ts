/*
 * Reads pools, stakes and request history from the staking service, and sends stakes, unstakes and
 * reward withdrawals as transactions of the account. Every read goes through ask, which checks the
 * rows against a shape before anyone uses them. The three requests go to transact with a ticket
 * and metadata whose `Type` says what is wanted. The history joins the service's rows with the
 * account's unsettled transactions, which unansweredOf turns into rows of the same form.
 */
import { updateStatusHistory } from '../account/history'
import { statusOf } from '../account/rows'
import { transact } from '../account/transact'
import type { TxResult } from '../account/types'
import type { Unsettled } from '../account/unsettled'
import { STAKING_POOLS_ADDRESS } from '../chain/addresses'
import { fromAmount, toAmount } from '../chain/amounts'
import { noAnswer } from '../chain/http'
import { MetadataType } from '../chain/requests'
import { callService } from '../chain/service'
import { isDigits, isNumber, isText, listOf, optional, recordWith, type Shape } from '../chain/shape'
import { TX_STAKING_STATUS } from '../constants'
import { amountOf, coinOf, ticketOf } from './checks'
import type { ExchangeContext } from './context'
import type * as t from './stakingTypes'
import { ticketIds } from './tickets'

// The staking pools. Whether a pool is there and a stake suffices is the chain's to say: it refuses a request in a
// sentence before it takes anything.

const TYPE_TEXT: Record<number, string> = {
  [MetadataType.POOL_STAKE]: 'Stake',
  [MetadataType.POOL_UNSTAKE]: 'Unstake',
  [MetadataType.POOL_REWARD]: 'Withdraw reward',
}

const isAmount: Shape = value => isNumber(value) || isDigits(value)
/**
 * The record check comes first because Object.values would throw on null. An empty record passes,
 * so a stake without rewards is valid.
 */
const isAmounts: Shape = value => recordWith()(value) && Object.values(value as object).every(isAmount)

/**
 * The type argument `Row` is only a promise to the compiler. The shape in `row` is what is tested
 * at run time, so the two must be changed together. Rows that don't fit raise an error instead of
 * being returned.
 */
const ask = async <Row>({ service }: ExchangeContext, path: string, row: Record<string, Shape>, body?: object) => {
  const rows = await callService<Row[]>(service.address, `staking/${path}`, { body })
  if (!listOf(recordWith(row))(rows)) throw noAnswer('The service')
  return rows
}

export const getStakingPool = (context: ExchangeContext) =>
  ask<t.StakingPool>(context, 'pools', { id: isText, tokenId: isText, amount: isAmount, apy: isNumber })

export const getStakingData = async (context: ExchangeContext) =>
  ask<t.StakingCoin>(
    context,
    'stakes',
    { tokenId: isText, nftId: isText, amount: isAmount, reward: isAmounts },
    { nftIds: await ticketIds(context) },
  )

const REQUEST_ROW = {
  id: isText,
  time: isNumber,
  type: isNumber,
  tokenId: isText,
  nftId: isText,
  amount: isAmount,
  status: isNumber,
  answer: optional(isText),
  rewards: optional(isAmounts),
}

/** Newest first, with those that the network never answered for: the user is told to look for them here. */
export const getStakingHistories = async (
  context: ExchangeContext,
  { tokenID, nftID }: { tokenID?: string; nftID?: string } = {},
): Promise<t.StakingHistory[]> => {
  // The unsettled transactions are read before the service is asked. One that settles in between
  // then turns up in both lists and is dropped below by its id; read the other way round, it could
  // be missing from both.
  const unsettled = await updateStatusHistory(context.account)
  const known = await ask<t.WireStakingRequest>(context, 'requests', REQUEST_ROW, { nftIds: await ticketIds(context) })
  const ids = new Set(known.map(({ id }) => id))
  // Where both lists know an id, the service's row wins. A filter that is not given lets
  // everything through. Sorting happens on milliseconds, before they are cut to seconds: 5900 and
  // 5200 both become 5, yet keep their right order.
  return [...unsettled.flatMap(unansweredOf).filter(({ id }) => !ids.has(id)), ...known]
    .filter(({ tokenId, nftId }) => (!tokenID || tokenId === tokenID) && (!nftID || nftId === nftID))
    .sort((a, b) => b.time - a.time)
    .map(({ id, time, type, tokenId, nftId, amount, status, answer = '', rewards }) => ({
      id,
      tokenId,
      amount,
      requestTime: Math.floor(time / 1000),
      ...statusOf(status),
      ...(rewards && { rewardTokens: rewards }),
      requestTx: id,
      respondTx: answer,
      typeStr: TYPE_TEXT[type] ?? '',
      nftid: nftId,
    }))
}

/**
 * Returns a list of one or none, so that flatMap drops what doesn't belong in the staking history.
 */
const unansweredOf = ({ transaction: { ID, Time, Metadata }, failed }: Unsettled): t.WireStakingRequest[] => {
  // TYPE_TEXT also serves as the filter here: a transaction whose type has no text in it is no
  // staking request. A new kind of request needs an entry there to show up while it is unsettled.
  if (!Metadata || !TYPE_TEXT[Metadata.Type]) return []
  // A reward withdrawal carries no `Amount` in its metadata, so it is listed with 0.
  return [
    {
      id: ID,
      time: Time,
      type: Metadata.Type,
      tokenId: String(Metadata.TokenID),
      nftId: String(Metadata.NftID),
      amount: fromAmount(toAmount(Metadata.Amount ?? 0)),
      status: failed ? TX_STAKING_STATUS.TXSTATUS_FAILED : TX_STAKING_STATUS.TXSTATUS_PENDING,
    },
  ]
}

export const stake = async ({ account }: ExchangeContext, request: t.StakeRequest): Promise<TxResult> => {
  const tokenID = coinOf(request?.tokenID)
  const amount = amountOf(request.tokenAmount)
  // The amount is stated twice, as the output that pays the pools and as digits in the metadata.
  // Both come from the one checked value, so they can't differ.
  return transact(account, {
    outputs: [{ address: STAKING_POOLS_ADDRESS, tokenID, amount }],
    fee: request.fee,
    ticket: ticketOf(request.nftID),
    metadata: { Type: MetadataType.POOL_STAKE, TokenID: tokenID, Amount: amount.toString() },
  })
}

/**
 * Pays nothing to the pools, hence no outputs: the amount wanted back stands only in the metadata.
 * `ticket` is evaluated before the other reads of the request, so ticketOf is the one to meet a
 * missing request.
 */
export const unstake = async ({ account }: ExchangeContext, request: t.UnstakeRequest): Promise<TxResult> =>
  transact(account, {
    outputs: [],
    ticket: ticketOf(request?.nftID),
    fee: request.fee,
    metadata: {
      Type: MetadataType.POOL_UNSTAKE,
      TokenID: coinOf(request.stakingTokenID),
      Amount: amountOf(request.unstakingAmount).toString(),
    },
  })

/**
 * Names the coin and the ticket but no amount, and doesn't read receiveTokenIDs.
 */
export const withdrawReward = async (
  { account }: ExchangeContext,
  request: t.StakingRewardRequest,
): Promise<TxResult> =>
  transact(account, {
    outputs: [],
    ticket: ticketOf(request?.nftID),
    fee: request.fee,
    metadata: { Type: MetadataType.POOL_REWARD, TokenID: coinOf(request.stakingTokenID) },
  })
