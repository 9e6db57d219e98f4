export { withInput, withOutput, withPair, withSwap } from './coinWrappers'
export { withBalanceLoader, withFee, withValidate } from './costWrappers'
export { withData, withRetryTradeInfo, withSegment } from './viewWrappers'
