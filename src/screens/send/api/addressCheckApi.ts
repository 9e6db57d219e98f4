import { apiServiceClient } from '@/services/apiServiceClient'

/** True when the bridge can pay coins of that currency type to the address. */
export const apiCheckValidAddress = (address = '', currencyType?: number): Promise<unknown> =>
  apiServiceClient.get(`ota/valid/${encodeURIComponent(String(currencyType))}/${encodeURIComponent(address)}`)

/** True for the address of an Ethereum account. */
export const apiCheckIfValidAddressETH = (address = ''): Promise<unknown> =>
  apiServiceClient.get(`eta/is-eth-account?address=${encodeURIComponent(address)}`)
