import { QIVIDSTR, type ShadeDexV3 } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { loadBalance } from '@/screens/coins/state/loadBalance'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import {
  actionChangeAccount,
  actionFetchedHistories,
  actionFetching,
  actionFetchingHistories,
  actionSetHistoriesKey,
  actionSetInvestCoin,
  actionSetOwner,
  actionSetPool,
  actionSetWithdrawInvestCoin,
  actionSetWithdrawRewardCoin,
  actionUpdateData,
  actionUpdateFetchingPool,
  actionUpdateHistories,
  getHistoriesKey,
  stakingStateSelector,
} from './stakingSlice'

/** Starts the balance loads of these coins and of QIV, which pays the fees. */
const actionGetBalances =
  (tokenIDs: readonly string[]): Thunk =>
  dispatch => {
    const ids = [...new Set([...tokenIDs, QIVIDSTR])]
    inBackground(...ids.map(id => dispatch(loadBalance(id))))
  }

interface Load<Row> {
  read: (exchange: ShadeDexV3) => Promise<readonly Row[] | null | undefined>
  store: (rows: readonly Row[]) => void
  end: () => void
}

const newest: Partial<Record<'coins' | 'histories', object>> = {}

/**
 * Loads what belongs to the account in use. Freeing the slice lets another load start beside a running one: then
 * only the newer counts, and no answer passes for another account's.
 */
const loadOfAccount =
  <Row>(kind: keyof typeof newest, { read, store, end }: Load<Row>): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const run = (newest[kind] = {})
    const isStillDefault = watchDefaultAccount(getState)
    const isWanted = () => newest[kind] === run && isStillDefault()
    try {
      const rows = await read(requireClient(await dispatch(actionGetShadeDexV3Inst())))
      if (isWanted()) store(rows ?? [])
    } catch (error) {
      if (isWanted()) new ExHandler(error).showErrorToast()
    } finally {
      if (newest[kind] === run) end()
    }
  }

/** The home frees the slice at a change of account, but a push message opens the other screens without it. */
const actionDropOthersData = (): Thunk => (dispatch, getState) => {
  const { owner } = stakingStateSelector(getState())
  const address = defaultAccountSelector(getState()).PaymentAddress
  if (owner === address) return
  if (owner) dispatch(actionChangeAccount())
  dispatch(actionSetOwner(address))
}

/** Loads the account's stakes, and beside them its tickets and the balances of the staked coins. */
const actionFetchCoins = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(actionDropOthersData())
  if (stakingStateSelector(getState()).isFetching) return
  dispatch(actionFetching({ isFetching: true }))
  inBackground(dispatch(actionSetNFTTokenData()))
  await dispatch(
    loadOfAccount('coins', {
      read: exchange => exchange.getStakingData(),
      store: coins => {
        dispatch(actionGetBalances(coins.map(({ tokenId }) => tokenId)))
        dispatch(actionUpdateData(coins))
      },
      end: () => dispatch(actionFetching({ isFetching: false })),
    }),
  )
}

/** The pools are the same for all accounts, so their answer is welcome whoever is in use by then. */
const actionFetchStakingPools = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  if (stakingStateSelector(getState()).isFetchingPool) return
  dispatch(actionUpdateFetchingPool({ isFetching: true }))
  inBackground(dispatch(actionSetNFTTokenData()))
  try {
    const pools = (await requireClient(await dispatch(actionGetShadeDexV3Inst())).getStakingPool()) ?? []
    dispatch(actionSetPool({ pools }))
    dispatch(actionGetBalances(pools.map(({ tokenId }) => tokenId)))
  } catch (error) {
    new ExHandler(error).showErrorToast()
  } finally {
    dispatch(actionUpdateFetchingPool({ isFetching: false }))
  }
}

/** Loads the chosen histories, and their coins' names if missing. */
const actionFetchHistories = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(actionDropOthersData())
  inBackground(dispatch(loadMissingLists()))
  const { isFetching, tokenID, nftID } = stakingStateSelector(getState()).histories
  if (isFetching) return
  dispatch(actionFetchingHistories())
  await dispatch(
    loadOfAccount('histories', {
      read: exchange => exchange.getStakingHistories({ tokenID, nftID }),
      store: histories => dispatch(actionUpdateHistories({ histories, key: getHistoriesKey({ tokenID, nftID }) })),
      end: () => dispatch(actionFetchedHistories()),
    }),
  )
}

export const stakingActions = {
  actionSetInvestCoin,
  actionSetWithdrawInvestCoin,
  actionSetWithdrawRewardCoin,
  actionChangeAccount,
  actionSetHistoriesKey,
  actionFetchCoins,
  actionFetchStakingPools,
  actionFetchHistories,
  actionGetBalances,
}
