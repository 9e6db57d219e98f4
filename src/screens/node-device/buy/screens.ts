// A script of their own: the table of countries is large, and no other screen needs it.
export { default as BuyNodeScreen } from './BuyNodeScreen'
export { default as DestinationBuyNodeScreen } from './DestinationBuyNodeScreen'
export { default as ItemSelectScreen } from './ItemSelectScreen'
export { default as NodeReturnPolicyScreen } from './NodeReturnPolicyScreen'
export { default as PaymentBuyNodeScreen } from './PaymentBuyNodeScreen'
