/*
 * Shows one coin of the convert list with the sum and the number of its unspent coins, and opens
 * its conversion history on a tap.
 */
import { routeNames } from '@/constants/routeNames'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import UTXORow, { countText, sumText } from '../../streamline/components/UTXORow'
import type { ConvertCoin } from '../state/convertSelectors'

const ConvertTokenItem = ({ item: { tokenID, unspentCoins }, loading }: { item: ConvertCoin; loading: boolean }) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // The selector returns a lookup function, which is then called with the id.
  const coin = useAppSelector(state => getPrivacyDataByTokenID(state)(tokenID))
  const openHistory = () => {
    // The route gets no parameters, so the coin has to be selected before the history opens.
    dispatch(setSelectedPrivacy(tokenID))
    navigate(routeNames.HistoryConvert)
  }
  return (
    <UTXORow
      coin={coin}
      figure={sumText(unspentCoins, coin)}
      detail={loading ? undefined : countText(unspentCoins)}
      loading={loading}
      onPress={openHistory}
    />
  )
}

export default ConvertTokenItem
