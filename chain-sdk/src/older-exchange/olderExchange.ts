// All that an account does on the older exchange. `AccountWallet` loads this on first use.

export * from './histories'
export * from './positional'
export { getPairs, getSDXStateCached } from './questions'
export {
  createAndSendTradeRequestTx,
  createAndSendTxsWithContributions,
  createAndSendTxWithContribution,
  createAndSendWithdrawContributionFeeTx,
  createAndSendWithdrawContributionTx,
} from './requests'
