import { memo } from 'react'
import { View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import { COLORS } from '@/theme/colors'
import { globalStyles } from '@/theme/globalStyles'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { groupBtnStyled } from '../components/walletDetailStyles'
import { openTrade } from './openTrade'

const { groupButton, btnStyle } = groupBtnStyled

const WalletDetailTradeButtons = () => {
  const { navigate } = useNavigation()
  return (
    <View style={[groupButton, globalStyles.defaultPaddingHorizontal]}>
      <BtnPrimary
        title="Buy"
        background={COLORS.green}
        wrapperStyle={btnStyle}
        onPress={() => openTrade(navigate, 'buy')}
      />
      <BtnPrimary
        title="Sell"
        background={COLORS.red}
        wrapperStyle={btnStyle}
        onPress={() => openTrade(navigate, 'sell')}
      />
    </View>
  )
}

export default memo(WalletDetailTradeButtons)
