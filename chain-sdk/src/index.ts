// The whole public surface. Callers import from here only; the local network has `chain-sdk/protocol`.

export * from './constants'
export { ErrorNumber, isMaybeSent, MaybeSentError, RefusedError, SdkError, type SdkErrorDetails } from './errors'
export { Validator } from './Validator'
export type { SdkStorage } from './storage'

export { isOldPaymentAddress, isPaymentAddress } from './keys/address'
export type { AccountKeyTexts } from './keys/accountKeys'
export { loadCurves } from './keys/curveCode'
export { holdsSecret, isKeyOrPhrase } from './keys/keyOrPhrase'
export { KeyWallet, type KeySet } from './keys/KeyWallet'
export { newMnemonic, setPbkdf2, type Pbkdf2 } from './keys/phrase'
export type { RandomSource } from './keys/random'
export { setShardNumber } from './keys/shard'

export { Wallet, type NotOpened, type WalletKey } from './wallet/Wallet'
export type { AccountRow } from './wallet/Keychain'
export type { MasterAccount, MasterInfo } from './wallet/MasterAccount'
export type { Backup, BackupAccount } from './wallet/backups'
export { isStored, removeStored, spareKey } from './wallet/entry'
export { inSlices } from './wallet/slices'

export { AccountWallet } from './account/AccountWallet'
export { areBalancesSettling, countCoinMoves, noteCoinsMoved, setPaymentListener } from './account/settling'
export type * from './account/historyTypes'
export type * from './account/types'

export { getEstimateFee, getEstimateFeeForShadeToken, getMaxWithdrawAmount } from './chain/fees'
export { RpcClient } from './chain/RpcClient'
export { toAmount, type AmountLike } from './chain/amounts'

/** The exchange's code is large and no start needs it, so it is loaded on first use. */
export const loadExchange = () => import('./exchange/ShadeDexV3')
export type { ShadeDexV3 } from './exchange/ShadeDexV3'
export type * from './exchange/liquidityTypes'
export type * from './exchange/orderTypes'
export type * from './exchange/pancakeTypes'
export type * from './exchange/stakingTypes'
export type * from './exchange/types'
export type * from './older-exchange/types'
