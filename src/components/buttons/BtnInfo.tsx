/*
 * Leads from an info icon to the coin screen, with the selected coin in the store as the link
 * between them: the route gets no parameters.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import InfoIcon from '@/components/icons/InfoIcon'
import { routeNames } from '@/constants/routeNames'
import { navigationService } from '@/services/navigationService'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { useAppDispatch } from '@/utils/store/state'

interface BtnInfoProps extends TouchableOpacityProps {
  /** The coin to show; without it the details of the selected coin open. */
  tokenId?: string
  isBlack?: boolean
}

const styles = StyleSheet.create({ button: { margin: 5 } })

/** Opens a coin's details, unless the caller gives an `onPress`. */
const BtnInfo = ({ tokenId, isBlack, style, onPress, ...rest }: BtnInfoProps) => {
  const dispatch = useAppDispatch()
  // The coin is selected before the navigation, since the route itself doesn't name it. The
  // selection is not put back afterwards. An empty `tokenId` counts as none.
  const openCoin = () => {
    if (tokenId) dispatch(setSelectedPrivacy(tokenId))
    navigationService.navigate(routeNames.CoinInfo)
  }
  return (
    <TouchableOpacity
      accessibilityLabel="Coin info"
      hitSlop={13}
      {...rest}
      style={[styles.button, style]}
      onPress={typeof onPress === 'function' ? onPress : openCoin}
    >
      <InfoIcon isBlack={isBlack} />
    </TouchableOpacity>
  )
}

export default memo(BtnInfo)
