/*
 * Describes each type of coin as data plus a few functions, so that one form and one lookup serve
 * them all. A typed text passes through `keyOf` to `detect`, whose result carries both the fields
 * to show and a `register` function bound to the coin found. The two contract types share one
 * builder, while BEP2 is searched by symbol and has its own entry.
 */
import type { ValidationRule } from '@/components/form/state/fieldRules'
import { validator } from '@/components/form/validator'
import { addressFault } from '@/services/wallet/addressFault'
import {
  addBEP2Token,
  addBEP20Token,
  addERC20Token,
  detectBEP2Token,
  detectBEP20Token,
  detectERC20Token,
  type ContractToken,
} from '../api/outsideTokenApi'
import type { DetectedTokenModel } from '../models/DetectedTokenModel'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'
import type { CoinType } from './withAddManuallyContext'

/** What a lookup found. */
export interface FoundCoin {
  /** The read-only fields that show it. */
  fields: readonly { name: string; label: string; value: string; validate: ValidationRule[] }[]
  /** Registers this very coin, whatever the search field holds by then. */
  register: () => Promise<ShadeTokenModel>
}

/** All that differs between the types of coin. */
export interface CoinKind {
  form: string
  searchField: { name: string; label: string; placeholder: string; canScan: boolean }
  /** What is looked up for a typed text. Texts with the same key are the same search. */
  keyOf: (text: string) => string
  /**
   * Resolves with undefined when there is no such coin; it rejects when the key is faulty or the
   * request fails.
   */
  detect: (key: string) => Promise<FoundCoin | undefined>
  searchFailed: string
}

const required = [validator.required()]
const decimalsRules = [...required, validator.number({ message: 'Decimals must be a number' })]

const field = (name: string, label: string, value: string, validate = required) => ({ name, label, value, validate })

const contractKind = (
  form: string,
  title: string,
  detect: (address: string) => Promise<DetectedTokenModel>,
  add: (token: ContractToken) => Promise<ShadeTokenModel>,
): CoinKind => ({
  form,
  searchField: { name: 'address', label: 'Address', placeholder: `Search by ${title} Address`, canScan: true },
  // Case is kept, since mixed case in an address can carry a checksum that the address check
  // needs.
  keyOf: text => text.trim(),
  detect: async key => {
    const fault = addressFault(key)
    // Thrown before the request, so a faulty address is never sent.
    if (fault) throw new Error(fault)
    const { symbol = '', name = '', address, decimals } = await detect(key)
    // Decimals of 0 don't count as a find by themselves: a record holding only those, or nothing,
    // is no coin.
    if (!symbol && !name && !address && !decimals) return undefined
    // Empty values get no field, yet registering needs them all. For the key '0xABCD' and a record
    // with address '0xabcd', a symbol and decimals 0, only the symbol is shown, while '0xabcd' and
    // 0 are registered. The typed key serves only when the record has no address.
    return {
      fields: [
        ...(symbol ? [field('symbol', 'Symbol', symbol)] : []),
        ...(decimals ? [field('decimals', 'Decimals', String(decimals), decimalsRules)] : []),
      ],
      register: () => add({ name, symbol, contractId: address || key, decimals: decimals || 0 }),
    }
  },
  searchFailed: `Can not search this ${title} coin, please try again.`,
})

const bep2Kind: CoinKind = {
  form: 'addBep2Token',
  searchField: {
    name: 'originalSymbol',
    label: 'Origin Symbol',
    placeholder: 'Search by BEP2 origin symbol',
    canScan: false,
  },
  // The search in the BEP2 list is exact, so 'twt' has to become 'TWT' here to be found.
  keyOf: text => text.trim().toUpperCase(),
  detect: async originalSymbol => {
    const token = await detectBEP2Token(originalSymbol)
    if (!token) return undefined
    const { name = '', symbol = '' } = token
    return {
      fields: [...(name ? [field('name', 'Name', name)] : []), field('symbol', 'Symbol', symbol)],
      // Bound to the symbol that was searched, not to what the field holds later.
      register: () => addBEP2Token({ name, symbol, originalSymbol }),
    }
  },
  searchFailed: 'Can not search this BEP2 coin, please try again.',
}

/**
 * Built once on load: the lookup runs again whenever its kind is another object, so these must not
 * be made anew on each render.
 */
export const coinKinds: Readonly<Record<CoinType, CoinKind>> = {
  ERC20: contractKind('addBep2Token', 'ERC20', detectERC20Token, addERC20Token),
  BEP2: bep2Kind,
  BEP20: contractKind('addBep20Token', 'Bep20', detectBEP20Token, addBEP20Token),
}
