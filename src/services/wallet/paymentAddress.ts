import { isOldPaymentAddress, isPaymentAddress } from 'chain-sdk'

/** An address of the chain, for sending to. An old one may pass as well: ask `checkOldPaymentAddress` first. */
export const checkPaymentAddress = (address: string): boolean => isPaymentAddress(address)

/** An address of the chain's first version, which no longer receives. */
export const checkOldPaymentAddress = (address: string): boolean => isOldPaymentAddress(address)
