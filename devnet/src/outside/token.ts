/*
 * Keeps balances and allowances as bigints in one storage, under names made of token and
 * addresses. The contract methods read these entries and approve writes an allowance, which spend
 * later draws on before it calls move.
 */
import type { CoinSeed } from '../seed/coins'
import { method, Revert, type Contract, type Storage } from './contract'

/**
 * The largest uint256. An allowance of this size is never counted down.
 */
const UNLIMITED = 2n ** 256n - 1n

/**
 * Lower case lets every spelling of an address reach the same entry.
 */
export const balanceName = (token: string, owner: string) => `balance ${token} ${owner}`.toLowerCase()
const allowanceName = (token: string, owner: string, spender: string) =>
  `allowance ${token} ${owner} ${spender}`.toLowerCase()

/** Moves a token, or the chain's own coin. */
export const move = (storage: Storage, token: string, from: string, to: string, amount: bigint): void => {
  const held = storage.get(balanceName(token, from))
  if (held < amount) throw new Revert('The balance is too small.')
  storage.set(balanceName(token, from), held - amount)
  // Read afresh after the write above, so a move to oneself changes nothing: 10 less 4 stores 6,
  // then 6 plus 4 stores 10.
  storage.set(balanceName(token, to), storage.get(balanceName(token, to)) + amount)
}

/** Moves a token for its owner, out of what the spender was allowed. */
export const spend = (storage: Storage, token: string, owner: string, spender: string, amount: bigint): void => {
  const allowed = storage.get(allowanceName(token, owner, spender))
  if (allowed < amount) throw new Revert('The allowance is too small.')
  // An allowance of 10 leaves 6 after spending 4.
  if (allowed !== UNLIMITED) storage.set(allowanceName(token, owner, spender), allowed - amount)
  move(storage, token, owner, spender, amount)
}

/** An ERC-20 or BEP-20 token, as far as a wallet uses it. */
export const tokenContract = ({ decimals }: CoinSeed): Contract => [
  method('function decimals() view returns (uint8)', () => decimals),
  method('function balanceOf(address) view returns (uint256)', ([owner]: [string], { self, storage }) =>
    storage.get(balanceName(self, owner)),
  ),
  method(
    'function allowance(address, address) view returns (uint256)',
    ([owner, spender]: [string, string], { self, storage }) => storage.get(allowanceName(self, owner, spender)),
  ),
  method(
    'function approve(address, uint256) returns (bool)',
    ([spender, amount]: [string, bigint], { self, sender, storage }) => {
      // Replaces the earlier allowance: 5 after 10 leaves 5.
      storage.set(allowanceName(self, sender, spender), amount)
      return true
    },
  ),
]
