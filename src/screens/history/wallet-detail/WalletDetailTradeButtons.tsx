/*
 * Shows a Buy and a Sell button for the coin that the store has selected. Both pass that coin's
 * default pool to `openTrade`, which navigates to the Trade screen first and then, if there is a
 * pool, dispatches the wish to show it.
 */
import { memo } from 'react'
import { View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { COLORS } from '@/theme/colors'
import { globalStyles } from '@/theme/globalStyles'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { groupBtnStyled } from '../components/walletDetailStyles'
import { openTrade } from './openTrade'

const { groupButton, btnStyle } = groupBtnStyled

const WalletDetailTradeButtons = () => {
  const { navigate } = useNavigation()
  const dispatch = useAppDispatch()
  // May be undefined for a coin without a pool; the buttons still work, as `openTrade` then
  // navigates and skips the dispatch.
  const poolId = useAppSelector(state => selectedPrivacy(state).defaultPoolPair)
  return (
    <View style={[groupButton, globalStyles.defaultPaddingHorizontal]}>
      <BtnPrimary
        title="Buy"
        background={COLORS.green}
        wrapperStyle={btnStyle}
        onPress={() => openTrade('buy', poolId, navigate, dispatch)}
      />
      <BtnPrimary
        title="Sell"
        background={COLORS.red}
        wrapperStyle={btnStyle}
        onPress={() => openTrade('sell', poolId, navigate, dispatch)}
      />
    </View>
  )
}

/**
 * It takes no props, so a render of the parent doesn't reach it; its own hooks still do.
 */
export default memo(WalletDetailTradeButtons)
