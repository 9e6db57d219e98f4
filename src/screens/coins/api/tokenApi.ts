import { formFile } from '@/platform/files'
import { apiServiceClient } from '@/services/apiServiceClient'
import { cachePromise, EXPIRED_TIME, KEYS } from '@/services/memoryCache'
import { CustomTokenModel, type CustomTokenRow } from '../models/CustomTokenModel'
import { ShadeTokenModel, type ShadeTokenRow } from '../models/ShadeTokenModel'
import { coinServiceClient } from './coinServiceClient'
import { required } from './required'

export interface ListOptions {
  /** How long a fresh list is kept, in ms. One that is still kept is used whatever this says. */
  expiredTime?: number
}

const partialLists = new WeakSet<readonly object[]>()

/** False for a list with an unreadable row: a coin that it doesn't name may be on it all the same. */
export const isWholeList = (list: readonly object[]): boolean => !partialLists.has(list)

/** An unreadable row is left out. The list is then not kept, so that another try can bring it. */
const readList = <Row extends { TokenID?: string }, Coin extends object>(
  key: string,
  ask: () => Promise<readonly Row[]>,
  toCoin: (row: Row, rows: readonly Row[]) => Coin,
  /** A shorter list isn't whole either. */
  leastRows: number,
  lifetime?: number,
): Promise<Coin[]> => {
  const read = async () => {
    const answer = await ask()
    const rows = Array.isArray(answer) ? answer.filter(row => typeof row?.TokenID === 'string') : []
    if (!Array.isArray(answer) || (answer.length && !rows.length))
      throw new Error('The coin list can’t be read. Please try again later.')
    const coins = rows.map(row => toCoin(row, rows))
    if (rows.length < Math.max(answer.length, leastRows)) partialLists.add(coins)
    return coins
  }
  return cachePromise(key, read, lifetime, isWholeList)
}

/** All coins of the coin service. */
export const getTokenList = ({ expiredTime = EXPIRED_TIME }: ListOptions = {}): Promise<ShadeTokenModel[]> =>
  readList(
    KEYS.SHADE_TOKEN,
    () => coinServiceClient.get<never, ShadeTokenRow[]>('coins/tokenlist'),
    (row, rows) => new ShadeTokenModel(row, rows),
    1,
    expiredTime,
  )

interface GetTokenInfo {
  (options: { tokenId: string }): Promise<CustomTokenModel>
  (options?: { tokenId?: undefined }): Promise<CustomTokenModel[]>
}

const getAllTokenInfos = () =>
  readList(
    KEYS.SHADE_CUSTOM_TOKEN,
    () => apiServiceClient.get<CustomTokenRow[]>('shadecustomtoken/list'),
    row => new CustomTokenModel(row),
    0,
  )

/** What is known of one coin minted on the Quorlan chain, asked anew each time; without an id, of all of them. */
export const getTokenInfo = (async ({ tokenId }: { tokenId?: string } = {}) => {
  if (!tokenId) return getAllTokenInfos()
  const params = { TokenID: tokenId }
  return new CustomTokenModel(await apiServiceClient.get<CustomTokenRow>('shadecustomtoken/get', { params }))
}) as GetTokenInfo

export interface TokenInfo {
  tokenId: string
  symbol: string
  name: string
  /** As the image picker gives it. */
  logoFile?: Parameters<typeof formFile>[0] | null
  description?: string
  showOwnerAddress?: boolean
  ownerAddress?: string
  ownerName?: string
  ownerEmail?: string
  ownerWebsite?: string
  txId?: string
  amount?: number | string
}

/** Tells the service about a coin that the user has just minted. */
export const addTokenInfo = async (info: TokenInfo): Promise<CustomTokenModel> => {
  required(info, 'symbol', 'name', 'tokenId')
  const form = new FormData()
  form.append('File', (info.logoFile ? await formFile(info.logoFile) : null) as Blob)
  const texts = {
    TokenID: info.tokenId,
    Name: info.name,
    Description: info.description,
    Symbol: info.symbol,
    IsPrivacy: 'true',
    OwnerName: info.ownerName,
    OwnerEmail: info.ownerEmail,
    OwnerWebsite: info.ownerWebsite,
    ShowOwnerAddress: info.showOwnerAddress ? 1 : 0,
    TxID: info.txId,
    Amount: info.amount,
  }
  for (const [name, text] of Object.entries(texts)) form.append(name, String(text ?? ''))
  if (info.ownerAddress) form.append('OwnerAddress', info.ownerAddress)
  const headers = { 'Content-Type': 'multipart/form-data' }
  return new CustomTokenModel(
    await apiServiceClient.post<CustomTokenRow>('storage/upload/token-info', form, { headers }),
  )
}

/** The service counts who follows a coin. */
export const countFollowToken = async (tokenIds: readonly string[], accountPublicKey: string): Promise<unknown> => {
  required({ tokenIds, accountPublicKey }, 'tokenIds', 'accountPublicKey')
  return apiServiceClient.post('shadecustomtoken/follow/add', { TokenIDs: tokenIds, PublicKey: accountPublicKey })
}

export const countUnfollowToken = async (tokenId: string, accountPublicKey: string): Promise<unknown> => {
  required({ tokenId, accountPublicKey }, 'tokenId', 'accountPublicKey')
  return apiServiceClient.post('shadecustomtoken/follow/remove', { TokenID: tokenId, PublicKey: accountPublicKey })
}
