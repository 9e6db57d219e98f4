import { chunkedStorage } from '@/services/chunkedStorage'
import { fullNodes } from '@/settings'
import { builtInServers } from './builtInServers'
import type { ServerRecord } from './ServerRecord'

// The start routine reads the selected network through this file before the app's tables are loaded, so
// nothing here may import them.

export const MAINNET_FULLNODE = fullNodes.mainnet
export const TESTNET_FULLNODE = fullNodes.testnet

const KEY = { SERVER: '$servers', DEFAULT_LIST_SERVER: builtInServers } as const

/** What a selected record always takes anew from the built-in one; "" where that has nothing. */
const REFRESHED = [
  'address',
  'coinServices',
  'pubsubServices',
  'requestServices',
  'apiServices',
  'shardNumber',
  'QlnContractAddress',
  'QlnBSCContractAddress',
  'tradeServices',
  'webviewChartServices',
  'bscConfigs',
  'web3Configs',
  'pancakeConfigs',
] as const satisfies readonly (keyof ServerRecord)[]

let servers: readonly ServerRecord[] = []

/** The built-in records with the selection of the given ones: nothing else survives from the store. */
const rebuild = (flags: readonly ServerRecord[]): ServerRecord[] =>
  builtInServers.map(server => ({ ...server, default: flags.find(flag => flag?.id === server.id)?.default }))

/** The records in a stored text. One that is damaged chooses nothing, as on a new phone. */
const parse = (text: string | null): ServerRecord[] => {
  try {
    const list: unknown = JSON.parse(text ?? '[]')
    return Array.isArray(list) ? list : []
  } catch {
    return []
  }
}

const store = (list: readonly ServerRecord[]) => chunkedStorage.setItem(KEY.SERVER, JSON.stringify(list))

/** Starts a write that nobody waits for; the list in memory stays right even if it fails. */
const inBackground = (write: Promise<unknown>) =>
  void write.catch(error => console.debug('Server list not stored', error))

const builtIn = (id: string) => builtInServers.find(server => server.id === id)

/**
 * The networks the app can run on, and which one is selected. The selection is all that is stored; another
 * one takes effect when the app starts again.
 */
export const Server = {
  KEY,

  /** All records in built-in order. */
  get: async (): Promise<ServerRecord[]> => {
    if (servers.length) return rebuild(servers)
    const text = await chunkedStorage.getItem(KEY.SERVER)
    if (servers.length) return rebuild(servers) // selected while we were reading
    const list = rebuild(parse(text))
    servers = list
    // Every start comes through here, and the store's first reads would wait for a write.
    if (JSON.stringify(list) !== text) inBackground(store(list))
    return list
  },

  /** The selected record with the services of this build; selects the main network when none is. */
  getDefault: async (): Promise<ServerRecord> => {
    const selected = (await Server.get()).find(server => server.default)
    if (!selected) {
      const mainnet = builtIn('mainnet')!
      inBackground(Server.setDefault(mainnet))
      return mainnet
    }
    const fresh = builtIn(selected.id)
    return { ...selected, ...Object.fromEntries(REFRESHED.map(field => [field, fresh?.[field] || ''])) }
  },

  /** The selected record as it is, or nothing; the main network when the list can't be read. */
  getDefaultIfNullGettingDefaulList: async (): Promise<ServerRecord | undefined> => {
    const list = await Server.get().catch(() => builtInServers)
    return list.find(server => server.default)
  },

  /** Selects the given network and no other. */
  setDefault: async (selected: ServerRecord): Promise<ServerRecord[]> => {
    const list = (await Server.get()).map(server =>
      server.id === selected.id ? { ...selected, default: true } : { ...server, default: false },
    )
    await Server.set(list)
    return list
  },

  isMainnet: (server?: Partial<ServerRecord> | null): boolean => server?.id === 'mainnet',

  setDefaultList: (): Promise<void> => Server.set(builtInServers),

  set: async (list: readonly ServerRecord[]): Promise<void> => {
    servers = list
    await store(list)
  },
}
