import { randomBytes } from 'node:crypto'
import type { Bridge } from '../bridge/bridge'
import type { CoinList } from '../coin/coinList'
import { COINS, CurrencyType, OUTSIDE_COINS } from '../seed/coins'
import type { Records } from '../store/records'
import { NATIVE, Revert, type Contracts, type DepositEvent, type Hex, type Storage } from './contract'
import { balanceName, move, tokenContract } from './token'
import { vaultContract, VAULTS } from './vault'

export interface ChainKind {
  name: string
  chainId: number
  coinType: number
  tokenType: number
}

// Never the id of a main network: a real wallet must not take a played vault for one that exists on its chain.
export const ETHEREUM: ChainKind = {
  name: 'Ethereum',
  chainId: 1337,
  coinType: CurrencyType.eth,
  tokenType: CurrencyType.erc20,
}
export const BSC: ChainKind = {
  name: 'Binance Smart Chain',
  chainId: 97,
  coinType: CurrencyType.bscBnb,
  tokenType: CurrencyType.bep20,
}

export interface OutsideOptions {
  records: Records
  coins: Pick<CoinList, 'coins'>
  bridge: Pick<Bridge, 'vaultDeposit'>
}

export interface Transaction {
  from: string
  to: string
  data: Hex
  value: bigint
  /** the sender's next one when left out */
  nonce?: number
}

/** One record, so that a transaction is kept whole or not at all. */
interface State {
  numbers: Record<string, string>
  /** deposits that the bridge may not have heard of yet */
  untold: (DepositEvent & { userTx: string })[]
}

const nonceName = (owner: string) => `nonce ${owner.toLowerCase()}`

export type OutsideChain = ReturnType<typeof openOutsideChain>

/**
 * A played chain like Ethereum: balances, tokens and the bridge's vault. A transaction is final at once and costs no
 * gas. `gifts` are whole coins that an address holds of every coin at first.
 */
export const openOutsideChain = (
  kind: ChainKind,
  { records, coins, bridge }: OutsideOptions,
  gifts: { owner: string; coins: bigint; tokens: bigint },
) => {
  const table = records.table<State>('outside-chains')
  const key = String(kind.chainId)
  const state = (): State => table.get(key) ?? { numbers: {}, untold: [] }

  const isHere = ({ currencyType }: { currencyType: number }) =>
    currencyType === kind.coinType || currencyType === kind.tokenType
  const addressOf = ({ contractID }: { contractID: string }) => contractID.toLowerCase() || NATIVE
  const assets = [...COINS, ...OUTSIDE_COINS].filter(isHere).map(coin => ({ coin, token: addressOf(coin) }))
  const genesis = new Map(
    assets.map(({ coin, token }) => [
      balanceName(token, gifts.owner),
      (token === NATIVE ? gifts.coins : gifts.tokens) * 10n ** BigInt(coin.decimals),
    ]),
  )

  const vault = vaultContract(token => coins.coins().find(coin => isHere(coin) && addressOf(coin) === token))
  const contracts: Contracts = Object.fromEntries([
    ...assets.filter(({ token }) => token !== NATIVE).map(({ coin, token }) => [token, tokenContract(coin)] as const),
    ...VAULTS.map(address => [address, vault] as const),
  ])

  /** A copy of the state to run on; nothing of it lasts unless it is written back. */
  const draft = () => {
    const numbers = { ...state().numbers }
    const events: DepositEvent[] = []
    const storage: Storage = {
      get: name => BigInt(numbers[name] ?? genesis.get(name) ?? 0),
      set: (name, value) => void (numbers[name] = String(value)),
    }
    const run = (sender: string, to: string, data: Hex, value = 0n): Hex => {
      const self = to.toLowerCase()
      if (value) move(storage, NATIVE, sender, self, value)
      if (!Object.hasOwn(contracts, self)) return '0x'
      const method = contracts[self]!.find(({ selector }) => data.toLowerCase().startsWith(selector))
      if (!method) throw new Revert('The contract has no such function.')
      const call = (other: string, input: Hex) => run(self, other, input)
      return method.run(data, { self, sender: sender.toLowerCase(), value, storage, call, emit: e => events.push(e) })
    }
    return { numbers, events, storage, run }
  }

  const tellBridge = () => {
    const { untold } = state()
    if (!untold.length) return
    untold.forEach(bridge.vaultDeposit)
    table.set(key, { ...state(), untold: [] })
  }
  tellBridge()

  const nonceOf = (owner: string) => Number(draft().storage.get(nonceName(owner)))

  return {
    ...kind,
    /** Add a contract here, and the node answers for it. */
    contracts,
    assets,
    nonceOf,
    balanceOf: (owner: string, token: string = NATIVE) => draft().storage.get(balanceName(token, owner)),
    call: (to: string, data: Hex, from: string = NATIVE) => draft().run(from, to, data),

    /** Gives the hash. Whoever calls has seen to it that the sender agrees. */
    send: ({ from, to, data, value, nonce }: Transaction): string => {
      const next = nonceOf(from)
      if (nonce !== undefined && nonce !== next) throw new Revert(`The nonce must be ${next}.`)
      const { numbers, events, storage, run } = draft()
      run(from, to, data, value)
      storage.set(nonceName(from), BigInt(next + 1))
      const userTx = `0x${randomBytes(32).toString('hex')}`
      table.set(key, { numbers, untold: [...state().untold, ...events.map(event => ({ ...event, userTx }))] })
      tellBridge()
      return userTx
    },
  }
}
