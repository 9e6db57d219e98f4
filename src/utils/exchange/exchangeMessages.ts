/*
 * Holds the texts that the newer and the older exchange have in common; each spreads this object
 * first into a table of its own and then adds to it. Fixed texts are plain strings, while those
 * that need an amount, a name or a symbol are functions, so a caller has to know which kind a key
 * is. A key added or removed here changes both tables at once, and with them the key counts that
 * the test of `dexConstants` expects. `as const` keeps the exact wording in the types and makes
 * the entries read-only.
 */
import type { Amount } from '../numbers/decimal'
import { formatUtils } from '../numbers/formatUtils'

/**
 * Texts that both exchange tables have. Amounts are in a coin's smallest unit, with that coin's decimals.
 */
export const exchangeMessages = {
  BALANCE_INSUFFICIENT: 'Your balance is insufficient.',
  NEGATIVE_NUMBER: 'Please enter an amount greater than 0.',
  NOT_NEGATIVE_NUMBER: 'Please enter a number greater than or equal to 0.',
  // Formats when called, not when the module loads. The amount has to come with the decimals of
  // its own coin: 1 with 9 decimals reads 0.000000001, as the test expects, while other decimals
  // would name another limit. Without decimals, `undefined` is handed on to the formatter.
  GREATER_OR_EQUAL: (amount: Amount, decimals?: number) =>
    `Please enter a number greater than or equal to ${formatUtils.amountFull(amount, decimals)}.`,
  SMALLER_THAN_100: 'Please enter a number less than 100.',
  MUST_BE_NUMBER: 'Must be a positive number.',
  TRADE_ERROR: 'We seem to have hit a snag. Please initiate the trade again.',
  TRADE_SUCCESS: 'Your balance will update in a couple of minutes after the trade is finalized.',
  TRADE_SUCCESS_TITLE: 'Trade initiated',
  DEPOSIT_ERROR: 'We seem to have hit a snag. Please try making a deposit again.',
  DEPOSIT_SUCCESS: 'Funds are on the way to your shadeDEX account. Your balance will update in a couple of minutes.',
  DEPOSIT_SUCCESS_TITLE: 'Deposit in process',
  WITHDRAW_ERROR: 'We seem to have hit a snag. Please try withdrawing again.',
  // The name lands in the middle of the sentence exactly as given, so an empty one would leave a
  // gap.
  WITHDRAW_SUCCESS: (name: string) =>
    `Funds are on the way to ${name}. The account balance will update in a couple of minutes`,
  WITHDRAW_SUCCESS_TITLE: 'Withdrawal in process',
  NOT_ENOUGH_NETWORK_FEE: 'Your balance is currently insufficient. Please adjust your fee settings and try again.',
  // Speaks of a trade in particular; the newer table also has NOT_ENOUGH_BALANCE for the general
  // case.
  NOT_ENOUGH_BALANCE_TO_TRADE: (symbol: string) =>
    `You don't have enough ${symbol} to complete this trade. Please make a deposit.`,
  DEPOSIT: 'deposit',
  WITHDRAW: 'withdraw',
  TRADE: 'trade',
  ADD_LIQUIDITY: 'add liquidity',
  REMOVE_LIQUIDITY: 'remove liquidity',
  RETRY_WITHDRAW: 'Withdraw unsuccessful. Please go into withdraw detail in history to retry.',
  WITHDRAW_COMPLETED: 'Withdraw successfully. Your balance will update in a couple of minutes',
  WITHDRAW_BALANCE: 'ShadeDexWithdraw account balance is insufficient',
  SOMETHING_WRONG: 'Something got stuck. Please make the withdrawal again.',
  PENDING_TRANSACTIONS: 'Please wait for your previous transaction to finish processing. Simply try again later.',
  WITHDRAW_PROCESS:
    'Withdrawing your funds...\n\nThis may take a couple of minutes. Please do not navigate away from the app.',
  MUST_BE_INTEGER: 'Please enter a whole positive number (not a fraction).',
  NOT_ENOUGH_NETWORK_FEE_ADD: 'Please top up QIV to cover the network fee.',
  ADD_LIQUIDITY_PROCESS:
    'Adding your pair...\n\nThis may take a couple of minutes. Please do not navigate away from the app.',
  CANCEL_LIQUIDITY_PROCESS:
    'Canceling your request...\n\nThis may take a couple of minutes. Please do not navigate away from the app.',
  ACCOUNT_NOT_FOUND: 'Depositing account not found.',
  // Given "QIV" it reads "Please top up QIV to complete this action."
  NOT_ENOUGH_BALANCE_ADD: (symbol: string) => `Please top up ${symbol} to complete this action.`,
  TX_REJECTED: 'We seem to have hit a snag. Please try again later.',
  REMOVE_LIQUIDITY_SUCCESS_TITLE: 'Liquidity removal initiated',
  REMOVE_LIQUIDITY_SUCCESS: 'Your balance will update a couple of minutes once liquidity removal is complete.',
  ADD_LIQUIDITY_SUCCESS_TITLE: 'Adding a pair',
  ADD_LIQUIDITY_SUCCESS: 'Your pair will be listed in a couple of minutes.',
  CANCEL_ADD_LIQUIDITY_SUCCESS_TITLE: 'Cancelling your request to add a pair.',
  CANCEL_ADD_LIQUIDITY_SUCCESS: 'Your balance will update in a couple of minutes after the request is complete.',
  NO_PAIR: "You haven't added any pairs yet.",
} as const
