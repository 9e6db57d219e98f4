/*
 * Gathers what the exchange's forms show and count with: a message table, the smallest input,
 * times and limits. The table begins with the texts shared with the older exchange and adds its
 * own after them, so a key repeated below the spread would replace the shared text.
 */
import type { Amount } from '../numbers/decimal'
import { formatUtils } from '../numbers/formatUtils'
import { exchangeMessages } from './exchangeMessages'

export { BIG_COINS, PRIORITY_LIST } from '@/constants/bigCoins'
export { QIV_ID } from '@/constants/tokenIds'

/** The exchange's own account on the chain. */
export const DEX_CHAIN_ACCOUNT = {
  PaymentAddress: '15pABFiJVeh9D5uiQEhQX4SVibGGbdAVipQxBdxkmDqAJaoG1EdFKHBrNfs',
} as const

/** Validation and status texts of the exchange's forms. */
export const MESSAGES = {
  ...exchangeMessages,
  // The strict counterpart of GREATER_OR_EQUAL. The amount is in base units and is formatted on
  // each call: 0 with 9 decimals ends in "greater than 0."
  GREATER: (amount: Amount, decimals?: number) =>
    `Please enter a number greater than ${formatUtils.amountFull(amount, decimals)}.`,
  NOT_ENOUGH_QIV_NETWORK_FEE: 'Please top up enough QIV to cover the fee.',
  NOT_ENOUGH_BALANCE: (symbol: string) => `You don't have enough ${symbol}. Please make a deposit.`,
  SHARE_INSUFFICIENT: 'Your contribute is insufficient.',
  SLIPPAGE_WARNING: 'Your trade may fail at this range.',
  SLIPPAGE_ERROR: 'Enter a number from 0 to 99.99.',
  LIQUIDITY_ERROR: 'We seem to have hit a snag. Please initiate the liquidity again.',
  WITH_DRAW_FEE_MUST_BE_AN_INTERGER_NUMBER: 'Withdraw value must be an interger number',
  CONVERT_PROCESS:
    'Converting your coins...\nThis may take a couple of minutes. Please do not navigate away from the app.',
  EARNED_FEE_INSUFFICIENT: 'Your earned fee is insufficient.',
  SUBMIT_PROVIDE_RAW_TX_ERROR: 'Cant submit raw transaction, please try again',
  STAKING_POOL_NOT_FOUND: 'Not found staking pool',
  // Unlike GREATER this takes finished text and inserts it unchanged, so the caller has to format
  // the amount first.
  STAKING_MAX: (amount: string) => `Maximum withdrawable staking is ${amount}.`,
  REQUEST_MIGRATE_TOKEN_ERROR: 'Cant migrate to lock QIV, please try again',
} as const

/** Smallest amount, in base units, when a form gives no minimum of its own. */
export const MIN_INPUT = 1

// Times in ms.
export const MILLISECOND = 1
export const SECOND = 1000
export const MINUTE = 60_000
export const WAIT_TIME = 30_000
/**
 * 300_000 / MINUTE = 5 minutes.
 */
export const MAX_WAITING_TIME = 300_000
export const SHORT_WAIT_TIME = 300_000

export const MULTIPLY = 2
export const REMOVE_LIQUIDITY_TX_SIZE = 20
export const LIMIT_HISTORY = 5
export const MIN_CANCEL_VALUE = 1
