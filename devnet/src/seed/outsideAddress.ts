import { randomBytes } from 'node:crypto'
import { bech32 } from '@scure/base'
import { CurrencyType } from './coins'
import { isContractCoin } from './limits'

/** An address of the outside chain that nobody has used before. */
export const newOutsideAddress = (currencyType: number): string => {
  if (isContractCoin(currencyType)) return `0x${randomBytes(20).toString('hex')}`
  if (currencyType === CurrencyType.bnb || currencyType === CurrencyType.bep2)
    return bech32.encode('bnb', bech32.toWords(randomBytes(20)))
  return bech32.encode('q', bech32.toWords(randomBytes(32)))
}

/** The first Bitcoin address of a key hash: version 0, twenty bytes. */
export const bitcoinAddress = (hash: Uint8Array, mainnet: boolean): string =>
  bech32.encode(mainnet ? 'bc' : 'tb', [0, ...bech32.toWords(hash.subarray(0, 20))])

export const newOutsideTx = (currencyType: number): string =>
  `${isContractCoin(currencyType) ? '0x' : ''}${randomBytes(32).toString('hex')}`

const PATTERNS: [types: readonly number[], pattern: RegExp][] = [
  [
    [CurrencyType.eth, CurrencyType.erc20, CurrencyType.bscBnb, CurrencyType.bep20, CurrencyType.tomo],
    /^0x[0-9a-f]{40}$/i,
  ],
  [[CurrencyType.btc], /^([132mn][1-9A-HJ-NP-Za-km-z]{25,34}|(bc|tb)1[02-9ac-hj-np-z]{11,71})$/],
  [[CurrencyType.bnb, CurrencyType.bep2], /^t?bnb1[02-9ac-hj-np-z]{38}$/],
]

/** Whether the bridge could pay out to an address; chains without a rule take any single word. */
export const isOutsideAddress = (currencyType: number, address: string): boolean =>
  (PATTERNS.find(([types]) => types.includes(currencyType))?.[1] ?? /^[\w.:-]{20,120}$/).test(address)
