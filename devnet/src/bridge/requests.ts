/*
 * Keeps the bridge's requests in the table `bridge` and takes their numbers from a counter in
 * `counters`. A request is replaced, not altered in place: `save` merges changes into a copy and
 * stores it. Reads through `find` and `all` pass through `current`, so that looking at a request
 * may also write its expiry.
 */
import { isPaymentAddress, STATUS_CODE_SHIELD_CENTRALIZED as SHIELD } from 'chain-sdk/protocol'
import type { Chain } from '../chain/types'
import type { CoinList } from '../coin/coinList'
import { ErrorCode, ServiceError } from '../http/reply'
import type { CoinSeed } from '../seed/coins'
import type { Records } from '../store/records'
import { AddressType, isContractItem, type BridgeItem } from './bridgeItem'

export const DAY = 86_400_000

export interface BridgeOptions {
  chain: Chain
  records: Records
  coins: CoinList
  now: () => number
  events: {
    shielded(item: BridgeItem, coin: CoinSeed): void
    unshielded(item: BridgeItem, coin: CoinSeed): void
  }
}

type NewItem = Pick<BridgeItem, 'addressType' | 'status' | 'tokenID' | 'wallet'> & Partial<BridgeItem>

export type Requests = ReturnType<typeof openRequests>

/** All requests that the bridge knows, and how they are kept. */
export const openRequests = ({ records, coins, now }: BridgeOptions) => {
  const items = records.table<BridgeItem>('bridge')
  const counters = records.table<number>('counters')

  // Merges into the item that was passed in, not into the stored one: saving from an old copy
  // would undo what was saved since. Go on with the returned item.
  const save = (item: BridgeItem, changes: Partial<BridgeItem>): BridgeItem => {
    const changed = { ...item, ...changes, updatedAt: now() }
    items.set(String(item.id), changed)
    return changed
  }

  /** A deposit address that nobody used in time is out of date, whoever looks at it. */
  const current = (item: BridgeItem): BridgeItem => {
    const waits = item.addressType === AddressType.shield && !isContractItem(item) && item.status === SHIELD.PENDING
    // The limit itself still counts as in time: with `expiredAt` 86_400_000 the request waits at
    // that millisecond and expires at 86_400_001.
    return waits && item.expiredAt! < now() ? save(item, { status: SHIELD.EXPIRED[0] }) : item
  }

  return {
    save,
    remove: ({ id }: BridgeItem) => items.remove(String(id)),
    all: () => items.values().map(current),

    find: (id: number): BridgeItem => {
      const item = items.get(String(id))
      if (!item) throw new ServiceError(ErrorCode.notFound, 'The bridge does not know this request.', 404)
      return current(item)
    },

    create: (item: NewItem): BridgeItem => {
      // The first request gets 1. The counter never goes down here, so the number of a removed
      // request is not given out again.
      const id = (counters.get('bridge') ?? 0) + 1
      counters.set('bridge', id)
      const time = now()
      // The order of the spread matters. `item` overrides the defaults, while number and times
      // come last, so that a whole request copied by `deposit` for a second payment still becomes
      // a new one.
      const created: BridgeItem = {
        currencyType: 0,
        contract: '',
        address: '',
        destination: '',
        memo: '',
        amount: '0',
        fee: '0',
        withdrawFee: 0,
        fast: false,
        userTx: '',
        bridgeTx: '',
        ...item,
        id,
        createdAt: time,
        updatedAt: time,
      }
      items.set(String(id), created)
      return created
    },

    coinOf: (tokenID: string): CoinSeed => {
      const coin = coins.find(tokenID)
      if (!coin || coin.portal) throw new ServiceError(ErrorCode.tokenNotSupported, 'This coin is not supported.')
      return coin
    },

    checkWallet: (address: string): void => {
      if (!isPaymentAddress(address))
        throw new ServiceError(ErrorCode.arguments, 'WalletAddress is no payment address.')
    },
  }
}

/** Contract of a coin on the network that was chosen; only QIV exists on more than one. */
export const contractOf = (coin: CoinSeed, currencyType: number): string =>
  (coin.children?.find(child => child.currencyType === currencyType) ?? coin).contractID
