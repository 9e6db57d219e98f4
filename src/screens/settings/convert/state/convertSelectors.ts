import { MAX_FEE_PER_TX } from '@/constants/fees'
import { QIV_ID } from '@/constants/tokenIds'
import { getPrivacyDataByTokenID, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { addressOf, NAMELESS_COIN } from '../../streamline/state/unspentCoins'
import type { CoinV1 } from './convertSlice'

export type ConvertCoin = CoinV1 & MaybeCoin & { key: string; name: string }

export const convertCoinsSelector = (state: RootState) => state.convert

/** Apart from the rest, so that the progress of a run makes no new lists. */
const ownCoinsSelector = createSelector(
  [(state: RootState) => state.convert.data, addressOf, getPrivacyDataByTokenID],
  (data, address, findCoin) => {
    const isOwn = Boolean(address) && data.address === address
    const records = (isOwn ? data.unspentCoins : []).map((record): ConvertCoin => {
      const { tokenID } = record
      const coin = findCoin(tokenID)
      return { ...record, ...coin, tokenId: tokenID, key: tokenID, name: `Convert ${coin.name || NAMELESS_COIN}` }
    })
    const coins = [...records.filter(coin => coin.isVerified), ...records.filter(coin => !coin.isVerified)]
    // Old QIV pays its own fee, so it must be worth more.
    const qivUnspent = coins.find(({ tokenID, balance }) => tokenID === QIV_ID && balance > MAX_FEE_PER_TX)
    const shadeTokenUnspent = coins.filter(({ tokenID, balance }) => tokenID !== QIV_ID && balance > 0)
    const steps = qivUnspent ? [qivUnspent, ...shadeTokenUnspent] : shadeTokenUnspent
    return { isOwn, coins, qivUnspent, shadeTokenUnspent, steps }
  },
)

export const convertCoinsDataSelector = createSelector(
  [convertCoinsSelector, ownCoinsSelector],
  (convert, { isOwn, steps, ...lists }) => ({
    ...convert,
    ...lists,
    isFetching: convert.isFetching || !isOwn,
    hasLoadFailed: !convert.isFetching && !convert.data.address,
    hasUnspentCoins: steps.length > 0,
    isError: convert.messages.some(({ errorMessage }) => errorMessage),
  }),
)

/** What a run converts, in its order: QIV first, since it pays the fees of the others. */
export const convertGetConvertStepSelector = (state: RootState): readonly ConvertCoin[] => ownCoinsSelector(state).steps
