import { chunkedStorage } from '@/services/chunkedStorage'
import { Server } from '@/services/wallet/Server'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import { MasterKeyModel } from './MasterKeyModel'

const parse = (text: string | null): ServerRecord[] => {
  try {
    return JSON.parse(text ?? '[]')
  } catch {
    return [] // as at the start of the app: a damaged list selects no network
  }
}

/** Comes before anything that forms a storage name. */
export const chooseNetwork = async (): Promise<void> => {
  const servers = parse(await chunkedStorage.getItem(Server.KEY.SERVER))
  const id = servers.find(server => server.default)?.id ?? 'mainnet'
  MasterKeyModel.network = id === 'mainnet' ? 'mainnet' : 'testnet'
}
