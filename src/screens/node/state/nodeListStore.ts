import { LocalStore } from '@/services/LocalStore'
import type { Device, NodeAccount, StoredDevice } from '@/services/node/Device'

// Every change of the stored node list goes through here: read, change, save, one turn after another. Nobody writes
// back a list that he read earlier, since a slow refresh would then undo a node just added or a stake just sent.
// All of it rejects when the store can't be read or written.

/** The stored nodes as records, linked to the given accounts, after all changes asked for so far. */
export const readNodes = (accounts: readonly NodeAccount[] = []): Promise<Device[]> =>
  LocalStore.changeListDevices(() => undefined, accounts)

/**
 * As `readNodes`, and stores the list again, which also takes keys out of one that an older version wrote. A node
 * whose account has left the wallet loses it, and keeps the address by which an import links it again.
 */
export const relinkNodes = (accounts: readonly NodeAccount[]): Promise<Device[]> =>
  LocalStore.changeListDevices(list => {
    for (const node of list) {
      if (!node.Account || accounts.includes(node.Account)) continue
      node.PaymentAddressFromServer ||= node.PaymentAddress ?? ''
      node.Account = undefined
    }
    return list
  }, accounts)

/** Appends a node, or lays its fields over the stored one of the same `product_name`. */
export const addNode = (node: StoredDevice): Promise<void> => LocalStore.updateDevice(node)

/** For changes that have no name here. `change` gives the list to store, or nothing to leave it. */
export const changeNodes = LocalStore.changeListDevices

/** Gives the nodes that are left. */
export const removeNode = (productId: string): Promise<Device[]> =>
  LocalStore.changeListDevices(list => list.filter(node => node.ProductId !== productId))

interface SaveOptions {
  /** The id under which a record is stored, where the stake service has given it another since. */
  storedId?: (record: Device) => string
  /** Asked when the turn has come; false leaves the list as it is, as for a refresh that a reload overtook. */
  isCurrent?: () => boolean
}

/** Saves records over their stored entries, by product id. Neither adds nor drops a node. */
export const saveNodes = async (records: readonly Device[], { storedId, isCurrent }: SaveOptions = {}) => {
  await LocalStore.changeListDevices(list => {
    if (isCurrent && !isCurrent()) return undefined
    const byId = new Map(records.map(record => [record.ProductId, record]))
    if (storedId) for (const record of records) byId.set(storedId(record), record)
    return list.map(node => (node.ProductId && byId.get(node.ProductId)) || node)
  })
}

export interface NodeMarks {
  ProductId?: string
  PaymentAddress?: string
  AccountName?: string
}

/** By product id, then payment address, then account name, which is unique only within a keychain. */
export const findNode = (list: readonly Device[], marks: NodeMarks): Device | undefined => {
  const by = (mark: keyof NodeMarks) => (marks[mark] ? list.find(node => node[mark] === marks[mark]) : undefined)
  return by('ProductId') ?? by('PaymentAddress') ?? by('AccountName')
}

/** Changes the stored record of one node in place; nothing happens when there is none. `marks` may be a record. */
export const changeNode = async (marks: NodeMarks, change: (node: Device) => void): Promise<void> => {
  await LocalStore.changeListDevices(list => {
    const node = findNode(list, marks)
    if (node) change(node)
    return node && list
  })
}
