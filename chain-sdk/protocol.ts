// What the library and the network must agree on: formats, addresses, kinds of request, codes. The local network
// imports this file and nothing else of the library.

export * from './src/constants'

export * from './src/chain/addresses'
export * from './src/chain/amounts'
export type * from './src/chain/node'
export * from './src/chain/refusals'
export * from './src/chain/requests'
export * from './src/chain/transaction'

export { accountKeys, accountKeyTexts, publicKeyText } from './src/keys/accountKeys'
export { isPaymentAddress, paymentAddressText, readPaymentAddress } from './src/keys/address'
export { poolWithdrawHash } from './src/keys/poolWithdrawHash'
export { getPublicKey, verifySignature } from './src/keys/sign'
export { blsKeyOfValidatorKey } from './src/keys/validatorKey'

export type * from './src/exchange/pancakeTypes'
export type * from './src/exchange/stakingTypes'
export type * from './src/exchange/types'
export * from './src/exchange/wireRequests'
export type * from './src/exchange/wireService'

export type * from './src/older-exchange/types'
export * from './src/older-exchange/wire'
