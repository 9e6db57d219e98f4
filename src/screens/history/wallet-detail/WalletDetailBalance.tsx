/*
 * Shows the opened coin's balance with its price and price change. Coin data, the state of the
 * balance read and the list of running balance loads come from separate selectors, and the last
 * two are looked up by the coin's id. A failed read marks the amount as unknown and adds a notice
 * whose retry loads the balance again.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Notice from '@/components/common/Notice'
import Amount from '@/screens/coins/components/Amount'
import ChangePrice from '@/screens/coins/components/ChangePrice'
import Price from '@/screens/coins/components/Price'
import { balanceRead } from '@/screens/coins/state/balanceReads'
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { loadBalance } from '@/screens/coins/state/loadBalance'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { balanceStyled } from '../components/walletDetailStyles'

// The list below stays in place while a spinner stands for the amount.
const styles = StyleSheet.create({
  line: { minHeight: balanceStyled.amount.lineHeight, justifyContent: 'center' },
  notice: { paddingBottom: 0 },
})

const WalletDetailBalance = () => {
  const {
    tokenId = '',
    amount,
    shadeDecimals,
    priceUsd,
    priceQiv,
    isPriceUnknown,
    change,
  } = useAppSelector(selectedPrivacy)
  const dispatch = useAppDispatch()
  const read = useAppSelector(state => balanceRead(state, tokenId))
  // A load can show up in this list or as a read in state 'loading'; either one is enough for the
  // spinner.
  const isLoading = useAppSelector(state => isGettingBalance(state).includes(tokenId))
  // Only this coin's balance is loaded again. The promise goes to inBackground because the press
  // handler doesn't wait for it.
  const retry = () => inBackground(dispatch(loadBalance(tokenId)))
  return (
    <View style={balanceStyled.container}>
      <View style={styles.line}>
        <Amount
          amount={amount}
          shadeDecimals={shadeDecimals}
          isBalanceUnknown={read === 'failed'}
          showSymbol={false}
          isGettingBalance={isLoading || read === 'loading'}
          customStyle={balanceStyled.amount}
        />
      </View>
      <View style={balanceStyled.hook}>
        <Price
          priceUsd={priceUsd}
          priceQiv={priceQiv}
          isPriceUnknown={isPriceUnknown}
          textStyle={balanceStyled.changePrice}
        />
        <ChangePrice change={change} customStyle={balanceStyled.changePrice} />
      </View>
      {read === 'failed' && <Notice text="Your balance could not be loaded." style={styles.notice} onRetry={retry} />}
    </View>
  )
}

/**
 * It takes no props, so memo keeps a redraw of the parent from reaching it; only its own hooks
 * cause one.
 */
export default memo(WalletDetailBalance)
