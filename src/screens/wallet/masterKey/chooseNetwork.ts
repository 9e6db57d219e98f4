import { chunkedStorage } from '@/services/chunkedStorage'
import { Server } from '@/services/wallet/Server'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import { MasterKeyModel } from './MasterKeyModel'

/** Comes before anything that forms a storage name. */
export const chooseNetwork = async (): Promise<void> => {
  const servers: ServerRecord[] = JSON.parse((await chunkedStorage.getItem(Server.KEY.SERVER)) ?? '[]')
  const id = servers.find(server => server.default)?.id ?? 'mainnet'
  MasterKeyModel.network = id === 'mainnet' ? 'mainnet' : 'testnet'
}
