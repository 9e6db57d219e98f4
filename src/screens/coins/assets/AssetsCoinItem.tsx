/*
 * Draws one row of the coin list: icon, symbol and name on the left, the worth above the amount
 * held on the right. The row takes the coin from its props, while the two figures read it from
 * `TokenContext`, together with the settings for decimals and hidden balances. A swipable row is
 * laid over a bin button that removes the coin; any other gets the same frame without the swipe.
 */
import { memo, useContext } from 'react'
import { View } from 'react-native'
import ImageCached from '@/components/common/ImageCached'
import SwipeRow from '@/components/common/SwipeRow'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { DeleteFillIcon } from '@/components/icons/DeleteIcon'
import { decimalDigitsSelector, hideWalletBalanceSelector } from '@/screens/settings/state/settingSlice'
import { itemStyled } from '@/screens/wallet/components/itemStyled'
import { useColors } from '@/theme/useColors'
import { formatAmount } from '@/utils/numbers/formatCoinValue'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import { useAppSelector } from '@/utils/store/state'
import NormalText from '../components/NormalText'
import { tokenStyled } from './assetsStyles'
import { TokenContext, withAssetsToken, type CoinRowProps } from './withAssetsToken'

const logo = require('@/assets/images/new-icons/quorlan.png')

/**
 * An unknown balance blanks both figures, an unknown price only the worth: with `isPriceUnknown`
 * alone, the lower line still tells the amount.
 */
const Amounts = () => {
  const { tokenProps: coin } = useContext(TokenContext)
  // The zeros fill in for undefined only, not for null. They are no sign of an empty balance: the
  // two flags decide whether a number may be shown at all.
  const { priceUsd = 0, amount = 0, shadeDecimals, symbol, isUnknown, isPriceUnknown } = coin
  const decimalDigits = useAppSelector(decimalDigitsSelector)
  const showBalance = !useAppSelector(hideWalletBalanceSelector)
  const isValueUnknown = isPriceUnknown || isUnknown
  const { text3 } = useColors()
  // The spinner takes the place of the worth only, so the amount read last stays in sight during a
  // reload.
  return (
    <View style={tokenStyled.amounts}>
      {coin.isGettingBalance || coin.showGettingBalance ? (
        <ActivityIndicator size="small" style={tokenStyled.spinner} />
      ) : (
        <NormalText
          text={isValueUnknown ? UNKNOWN : formatAmount(priceUsd, amount, shadeDecimals, shadeDecimals, decimalDigits)}
          hasShadeSymbol={!isValueUnknown}
          showBalance={showBalance}
          style={tokenStyled.first}
          containerStyle={tokenStyled.line}
        />
      )}
      <NormalText
        text={`${isUnknown ? UNKNOWN : formatUtils.amountVer2(amount, shadeDecimals)} ${symbol}`}
        showBalance={showBalance}
        symbol={symbol}
        style={[tokenStyled.second, { color: text3 }]}
        containerStyle={tokenStyled.line}
      />
    </View>
  )
}

/** A coin of the Assets screen: what the account holds of it, and what that is worth. */
const AssetsCoinItem = (coin: CoinRowProps) => {
  const { tokenId, iconUrl, symbol, name, style, onPress, handleRemoveToken, swipable = false } = coin
  const { background1, border4, text3 } = useColors()
  const frame = [itemStyled.swipeout, { borderBottomColor: border4 }]
  // The press is handed on with the coin's id, so one handler can serve all rows. The image is
  // keyed by its address: when that changes, a new image is mounted and nothing of the old one is
  // left.
  const row = (
    // The ground is not the button's own: that fades when pressed, and the bin lies beneath.
    <View style={{ backgroundColor: background1 }}>
      <TouchableOpacity style={[tokenStyled.row, style]} onPress={press => onPress?.(tokenId, press)}>
        <ImageCached key={iconUrl} uri={iconUrl} style={tokenStyled.icon} defaultImage={logo} />
        <View style={tokenStyled.names}>
          <NormalText text={symbol} style={tokenStyled.first} />
          <NormalText text={name} style={[tokenStyled.second, { color: text3 }]} />
        </View>
        <Amounts />
      </TouchableOpacity>
    </View>
  )
  if (!swipable) return <View style={frame}>{row}</View>
  const bin = (
    <TouchableOpacity
      accessibilityLabel={`Remove ${symbol}`}
      style={itemStyled.wrapBin}
      onPress={() => handleRemoveToken?.(tokenId)}
    >
      <DeleteFillIcon />
    </TouchableOpacity>
  )
  return (
    <SwipeRow button={bin} style={frame}>
      {row}
    </SwipeRow>
  )
}

/**
 * The outer memo skips a row whose props from the list are the same, which needs handlers that
 * keep their identity. The inner one skips the drawing when the wrapper ran again but hands down
 * equal props.
 */
export default memo(withAssetsToken(memo(AssetsCoinItem)))
