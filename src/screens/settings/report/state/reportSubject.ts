import once from 'lodash/once'
import { SdkError, type Wallet } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { internalTokens, shadeTokens } from '@/screens/coins/state/tokenSelectors'
import type { CoinLookup } from '@/screens/provide/models/userCoinPool'
import {
  defaultAccountSelector,
  signPublicKeyEncodeSelector,
  type ListedAccount,
} from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { chainRpcService } from '@/services/chainRpcService'
import type { ReceivedTransaction } from '@/services/nodeRequests'
import { accountServices } from '@/services/wallet/accountServices'
import type { RootState } from '@/utils/store/state'
import { PAGE_SIZE, readPages } from './readPages'

export interface ReportCoin {
  id: string
  symbol?: string
  externalSymbol?: string
  shadeDecimals?: number
}

/** Whose balance changes are collected, as it was at the press. */
export interface ReportSubject {
  account: ListedAccount
  wallet: Wallet | null
  signPublicKeyEncode?: string | null
  coinOf: CoinLookup
  /** Without those that no coin list knows, or whose decimals aren't known yet. */
  followedCoins: () => Promise<ReportCoin[]>
  /** QIV, then the followed ones. */
  allCoins: () => Promise<ReportCoin[]>
  /** The transactions that brought a coin to the account; read once, whoever asks. */
  receipts: (tokenId: string) => Promise<ReceivedTransaction[]>
}

/** `onGap` hears of receipts that the node refuses to list. Without any answer `receipts` rejects. */
export const reportSubject = (state: RootState, onGap: (error: unknown) => void): ReportSubject => {
  const account = defaultAccountSelector(state)
  const wallet = walletSelector(state)
  const coinOf = getPrivacyDataByTokenID(state)
  const known: (Omit<ReportCoin, 'id'> & { id?: unknown; tokenId?: string })[] = [
    ...shadeTokens(state),
    ...internalTokens(state),
  ]

  const followedCoins = once(async () =>
    (await accountServices.getFollowingTokens(account, wallet)).flatMap(({ id }) => {
      const record = id === QIV.id ? undefined : known.find(coin => (coin.tokenId ?? coin.id) === id)
      // Records of coins that were minted here tell no decimals.
      const { shadeDecimals, isUnread } = coinOf(id)
      return record && !isUnread ? [{ ...record, id, shadeDecimals }] : []
    }),
  )

  const readReceipts = (TokenID: string) => {
    const { PaymentAddress = '', ReadonlyKey = '' } = account
    const query = { PaymentAddress, ReadonlyKey, TokenID, Limit: PAGE_SIZE }
    const pageAt = (page: number) =>
      chainRpcService.getReceiveHistoryByRPC({ ...query, Skip: page * PAGE_SIZE }).catch((error: unknown) => {
        if (error instanceof SdkError) throw error
        onGap(error)
        return []
      })
    return readPages(pageAt, ({ Hash }) => Hash)
  }
  const receipts: Record<string, Promise<ReceivedTransaction[]>> = {}

  return {
    account,
    wallet,
    signPublicKeyEncode: signPublicKeyEncodeSelector(state),
    coinOf,
    followedCoins,
    allCoins: async () => [QIV, ...(await followedCoins())],
    receipts: tokenId => (receipts[tokenId] ??= readReceipts(tokenId)),
  }
}
