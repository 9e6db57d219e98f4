import { CONSTANT_KEYS } from '@/constants/keys'
import { inOrder, readValue, saveValue, type Read } from './LocalStoreValues'
import { Device } from './node/Device'
import { findAccountFromListAccounts, type NodeAccount, type StoredDevice } from './node/storedDevice'
import { jsonWithoutKeys } from './node/withoutKeys'

const KEY = CONSTANT_KEYS.LIST_DEVICE

const readDevices = async (read: Read): Promise<StoredDevice[]> => {
  const list: unknown = JSON.parse((await read(KEY)) ?? '[]')
  return Array.isArray(list) ? list : []
}

const write = (list: readonly (Device | StoredDevice)[]): Promise<void> => saveValue(KEY, jsonWithoutKeys(list))

const link = (stored: StoredDevice, accounts: readonly NodeAccount[]): Device => {
  const device = Device.getInstance(stored)
  const account = findAccountFromListAccounts({ accounts, address: device.PaymentAddress })
  if (account) {
    device.Account = account
    device.ValidatorKey = account.ValidatorKey
    device.PublicKey = account.PublicKeyCheckEncode
    device.PaymentAddressFromServer = account.PaymentAddress
  }
  return device
}

interface GetListDevices {
  (): Promise<StoredDevice[]>
  /** Records linked to their accounts; with an empty list of accounts the plain stored objects. */
  (accounts: readonly NodeAccount[]): Promise<Device[] | StoredDevice[]>
}

export const deviceGetters = (read: Read) => {
  const getListDevices = (async (accounts: readonly NodeAccount[] = []) => {
    try {
      const list = await readDevices(read)
      return accounts.length ? list.map(stored => link(stored, accounts)) : list
    } catch (error) {
      throw new Error(error instanceof Error ? error.message : String(error), { cause: error })
    }
  }) as GetListDevices

  const getDevice = async (productId: string): Promise<StoredDevice | undefined> => {
    if (!productId) throw new Error('product_id is empty')
    return (await getListDevices()).find(device => device.product_id === productId)
  }

  return { getListDevices, getDevice }
}

const saveListDevices = (list: readonly (Device | StoredDevice)[]): Promise<void> => inOrder(KEY, () => write(list))

/**
 * One turn at the stored list: `change` gets its records, linked to the accounts, and gives the list to store, or
 * nothing to leave it. Resolves to the list as it then is; a list that can't be read rejects and is left alone.
 */
const changeListDevices = (
  change: (list: Device[]) => Device[] | undefined,
  accounts: readonly NodeAccount[] = [],
): Promise<Device[]> =>
  inOrder(KEY, async () => {
    const list = (await readDevices(readValue)).map(stored => link(stored, accounts))
    const changed = change(list)
    if (changed) await write(changed)
    return changed ?? list
  })

/** Lays the fields over the first entry of the same `product_name`; appends the device when there is none. */
const updateDevice = (device: StoredDevice): Promise<void> =>
  inOrder(KEY, async () => {
    const list = await readDevices(readValue)
    const known = list.find(entry => entry.product_name === device.product_name)
    await write(known ? list.map(entry => (entry === known ? { ...entry, ...device } : entry)) : [...list, device])
  })

/** Takes the device off the given list and stores that one. */
const removeDevice = async (device: Device, list: readonly Device[]): Promise<Device[]> => {
  const left = list.filter(entry => entry.ProductId !== device.ProductId)
  await saveListDevices(left)
  return left
}

const saveUpdatingFirware = async (productId: string, isUpdating: boolean): Promise<void> => {
  if (!productId) return
  await inOrder(KEY, async () => {
    const list = await readDevices(readValue).catch(cause => {
      throw new Error('device not found in local', { cause })
    })
    const device = list.find(entry => entry.product_id === productId)
    if (!device) return
    const changed = { ...device, minerInfo: { ...device.minerInfo, isUpdating } }
    await write(list.map(entry => (entry === device ? changed : entry)))
  })
}

export const deviceSetters = { saveListDevices, changeListDevices, updateDevice, removeDevice, saveUpdatingFirware }
