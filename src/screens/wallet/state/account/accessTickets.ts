/*
 * Fetches ticket data from the exchange for the account in use and puts it into the store, unless
 * another account has come into use meanwhile. The caller gets the data as the promise's result,
 * which does not reject when the load fails.
 */
import { PrivacyVersion } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { cachePromise } from '@/services/memoryCache'
import { getShadeDexV3Instance } from '@/services/wallet/shadeDexV3'
import type { Thunk } from '@/utils/store/state'
import { actionFetchedNFT, actionSetFetchingNFT } from './accountActions'
import { accountSelector, defaultAccountSelector, defaultAccountWalletSelector } from './accountSelectors'
import type { NFTTokenData } from './accountSlice'
import { watchDefaultAccount } from './watchDefaultAccount'

const noTickets = (): NFTTokenData => ({
  nftToken: '',
  nftTokenAvailable: '',
  initNFTToken: false,
  list: [],
  pending: false,
  listNFTToken: [],
})

/**
 * Loads the exchange's access tickets of the account in use. A failure is shown, unless nobody asked for them, and its
 * tickets known before stay.
 */
export const actionSetNFTTokenData =
  (force = true, isAsked = true): Thunk<Promise<NFTTokenData>> =>
  async (dispatch, getState) => {
    // Taken before the first await, so that it stands for the account the load began with.
    const isStillDefault = watchDefaultAccount(getState)
    dispatch(actionSetFetchingNFT(defaultAccountSelector(getState()).PaymentAddress))
    try {
      const exchange = await getShadeDexV3Instance({ account: defaultAccountWalletSelector(getState()) })
      if (!exchange) throw new Error('The exchange can’t be reached. Please try again later.')
      const load = (): Promise<NFTTokenData> => exchange.getNFTTokenData({ version: PrivacyVersion.ver2 })
      const key = `${await exchange.getOTAKey()}-LIST-NFT-TOKEN-DATA`
      // A forced load goes straight to the exchange instead of through cachePromise. The key
      // contains the account's OTA key, so accounts don't share an entry.
      const tickets = force ? await load() : await cachePromise(key, load)
      if (isStillDefault()) dispatch(actionFetchedNFT(tickets))
      return tickets
    } catch (error) {
      if (isAsked) new ExHandler(error).showErrorToast()
      if (isStillDefault()) dispatch(actionFetchedNFT(accountSelector(getState()).nft)) // ends the loading mark
      // The caller gets an empty set here, even where the store keeps earlier tickets.
      return noTickets()
    }
  }
