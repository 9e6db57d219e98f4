import { apiServiceClient } from '@/services/apiServiceClient'
import { BridgeHistoryModel, type BridgeHistory, type BridgeHistoryRow } from '../models/BridgeHistoryModel'

interface HistoryQuery {
  paymentAddress?: string
  tokenId?: string
  signPublicKeyEncode?: string | null
}

/** An account's shields and unshields of one coin; nothing when the service gives no list. */
export const getshadeTokenHistory = async (query: HistoryQuery): Promise<BridgeHistory[] | undefined> => {
  const rows = await apiServiceClient.post<BridgeHistoryRow[] | null | undefined>('eta/history', {
    WalletAddress: query.paymentAddress,
    PrivacyTokenAddress: query.tokenId,
    SignPublicKeyEncode: query.signPublicKeyEncode ?? undefined,
  })
  return rows?.map(row => BridgeHistoryModel.parsePrivateTokenFromApi(row))
}

interface Removal {
  historyId?: number
  currencyType?: number
  decentralized?: number
  signPublicKeyEncode?: string | null
}

/** Cancels a shield whose deposit never came. A truthy result means that it is gone. */
export const removeHistory = async ({ historyId, currencyType, decentralized, signPublicKeyEncode }: Removal) => {
  if (typeof historyId !== 'number') throw new Error('Invalid historyId')
  if (typeof currencyType !== 'number') throw new Error('Invalid currencyType')
  return apiServiceClient.post('eta/remove', {
    CurrencyType: currencyType,
    ID: historyId,
    Decentralized: decentralized,
    ...(signPublicKeyEncode ? { SignPublicKeyEncode: signPublicKeyEncode } : {}),
  })
}
