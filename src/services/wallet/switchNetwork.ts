import { keyValueStore } from '@/platform/keyValueStore'
import { chunkedStorage } from '@/services/chunkedStorage'
import { Server } from './Server'
import type { ServerRecord } from './ServerRecord'

// The wallet of installations that predate keychains has two slots, which every switch swaps.
const WALLET = 'Wallet'
const CLONE = 'Wallet_Clone'
/** Holds the clone while it is written over. "mainnet" in the name keeps it out of back-ups, and safe from a restore. */
const SPARE = '$mainnet-spare-wallet-clone'
const NETWORK_BEFORE = '$network-before'
const SLOT_ENTRY = new RegExp(`^(${WALLET}|${CLONE})(-part.+)?$`)
const NO_SELECTION = '[]'

const read = async (key: string) => (await chunkedStorage.getItem(key)) ?? ''

/** Gives both slots, after mending what a switch that was cut short left of them. */
const readSlots = async () => {
  const [spare, clone, wallet] = [await read(SPARE), await read(CLONE), await read(WALLET)]
  if (!spare || spare === clone || spare === wallet) return { clone, wallet }
  await chunkedStorage.setItem(CLONE, spare)
  return { clone: spare, wallet }
}

/** At every step both wallets are stored somewhere, and so they are while a failed swap is taken back. */
const swapWallets = async (): Promise<void> => {
  const { clone, wallet } = await readSlots()
  const dropSpare = () => chunkedStorage.removeItem(SPARE)
  await chunkedStorage.setItem(SPARE, clone)
  try {
    await chunkedStorage.setItem(CLONE, wallet)
    await chunkedStorage.setItem(WALLET, clone)
    await dropSpare()
  } catch (error) {
    if ((await read(WALLET)) !== wallet) await chunkedStorage.setItem(WALLET, wallet)
    await chunkedStorage.setItem(CLONE, clone)
    await dropSpare()
    throw error
  }
}

/**
 * Selects the network of the next start; the caller restarts the app. After a failure the selection and the wallets
 * are as they were. With `isReturn` the network that is left isn't remembered as a way back.
 */
export const switchNetwork = async (network: ServerRecord, { isReturn = false } = {}): Promise<void> => {
  const list = await Server.get()
  const before = list.find(server => server.default)
  if (before?.id === network.id) return void (await Server.setDefault(network))
  try {
    await chunkedStorage.setItem(NETWORK_BEFORE, isReturn ? '' : (before?.id ?? ''))
    await Server.setDefault(network)
    await swapWallets()
  } catch (error) {
    await Server.set(list)
    throw error
  }
}

/** As the start reads a stored list: without a selection it runs on the main network. Nothing for what is no list. */
const selectsMainnet = (text: string): boolean | undefined => {
  try {
    const flags = JSON.parse(text) as ServerRecord[]
    const selected = Server.KEY.DEFAULT_LIST_SERVER.find(({ id }) => flags.find(flag => flag?.id === id)?.default)
    return !selected || Server.isMainnet(selected)
  } catch {
    return undefined
  }
}

/** The raw entries of both slots, the parts of a long wallet included, each under the other slot's name. */
const swappedEntries = async (): Promise<[string, string][]> => {
  await readSlots()
  const entries = new Map<string, string>()
  for (const key of await keyValueStore.getAllKeys()) {
    const [, slot, part = ''] = SLOT_ENTRY.exec(key) ?? []
    if (!slot) continue
    entries.set((slot === WALLET ? CLONE : WALLET) + part, (await keyValueStore.getItem(key)) ?? '')
    if (!part && !entries.has(slot)) entries.set(slot, '')
  }
  return [...entries]
}

/**
 * For whoever replaces the stored list of networks by another text, or by none: the raw entries to put in with it, in
 * one write. A test network that found the main one's old wallet in its slot would take it over as its own.
 */
export const entriesToSelect = async (list = NO_SELECTION): Promise<[string, string][]> => {
  const isMainnet = selectsMainnet(list)
  if (isMainnet === undefined) return entriesToSelect()
  const wasMainnet = selectsMainnet(await read(Server.KEY.SERVER)) ?? true
  const swapped = wasMainnet === isMainnet ? [] : await swappedEntries()
  return [[Server.KEY.SERVER, list], ...swapped]
}

/** Where to go from a network on which the app doesn't start: the one before, else the main one. None from there. */
export const networkToReturnTo = async (): Promise<ServerRecord | undefined> => {
  const list = await Server.get()
  const current = list.find(server => server.default)
  if (!current || Server.isMainnet(current)) return undefined
  const before = await read(NETWORK_BEFORE)
  return list.find(({ id }) => id === before && id !== current.id) ?? list.find(Server.isMainnet)
}
