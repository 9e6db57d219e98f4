import { loadExchange, type AccountWallet, type ShadeDexV3 } from 'chain-sdk'
import { authTokenService } from '@/services/authTokenService'
import { chunkedStorage } from '@/services/chunkedStorage'
import { Server } from './Server'

/**
 * A new client of the exchange, for one account or, for the public lists, for none. One is made for each piece of
 * work; nothing when it can't be set up. A null account means that no wallet is loaded.
 */
export const getShadeDexV3Instance = async ({ account = {} }: { account?: AccountWallet | {} | null } = {}): Promise<
  ShadeDexV3 | undefined
> => {
  try {
    const server = await Server.getDefault()
    const { ShadeDexV3 } = await loadExchange()
    const exchange = new ShadeDexV3()
    const token = await authTokenService.getToken()
    if (account) exchange.setAccount(account)
    exchange.setAuthToken(token)
    exchange.setRPCTradeService(server.tradeServices ?? '')
    exchange.setStorageServices(chunkedStorage)
    exchange.setRPCTxServices(server.pubsubServices ?? '')
    exchange.setRPCApiServices(server.apiServices ?? '')
    return exchange
  } catch {
    return undefined
  }
}
