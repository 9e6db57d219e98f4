import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Amount from '@/screens/coins/components/Amount'
import ChangePrice from '@/screens/coins/components/ChangePrice'
import Price from '@/screens/coins/components/Price'
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useAppSelector } from '@/utils/store/state'
import { balanceStyled } from '../components/walletDetailStyles'

// The list below stays in place while a spinner stands for the amount.
const styles = StyleSheet.create({ line: { minHeight: balanceStyled.amount.lineHeight, justifyContent: 'center' } })

const WalletDetailBalance = () => {
  const { tokenId = '', amount, shadeDecimals, priceUsd, priceQiv, change } = useAppSelector(selectedPrivacy)
  const isLoading = useAppSelector(state => isGettingBalance(state).includes(tokenId))
  return (
    <View style={balanceStyled.container}>
      <View style={styles.line}>
        <Amount
          amount={amount}
          shadeDecimals={shadeDecimals}
          showSymbol={false}
          isGettingBalance={isLoading}
          customStyle={balanceStyled.amount}
        />
      </View>
      <View style={balanceStyled.hook}>
        <Price priceUsd={priceUsd} priceQiv={priceQiv} textStyle={balanceStyled.changePrice} />
        <ChangePrice change={change} customStyle={balanceStyled.changePrice} />
      </View>
    </View>
  )
}

export default memo(WalletDetailBalance)
