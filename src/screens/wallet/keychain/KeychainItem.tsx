import { StyleSheet, View } from 'react-native'
import SwipeRow from '@/components/common/SwipeRow'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import { DeleteFillIcon } from '@/components/icons/DeleteIcon'
import RatioIcon from '@/components/icons/RatioIcon'
import { useColors } from '@/theme/useColors'
import { itemStyled } from '../components/itemStyled'
import type { ListedAccount } from '../state/account/accountSelectors'
import type { KeychainHandlers } from './withKeychainActions'

interface KeychainItemProps extends KeychainHandlers {
  keychain: ListedAccount
  isDefault: boolean
  isDeletable: boolean
  isLast: boolean
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  last: { marginBottom: 50 },
  line: { flexDirection: 'row', alignItems: 'center' },
  // As wide as the address is indented, and easy to hit.
  mark: { width: 36, paddingVertical: 8 },
  name: { flex: 1, marginRight: 12 },
})

/** A card that opens the keychain's keys. */
const KeychainItem = ({
  keychain,
  isDefault,
  isDeletable,
  isLast,
  handleSwitchAccount,
  handleExportKey,
  handleDelete,
}: KeychainItemProps) => {
  const { background1, border1 } = useColors()
  const frame = [itemStyled.wrap, itemStyled.shadow, styles.frame, { borderColor: border1 }, isLast && styles.last]
  const card = (
    <TouchableOpacity
      style={[itemStyled.wrapContent, { backgroundColor: background1 }]}
      onPress={() => handleExportKey(keychain)}
    >
      <View style={styles.line}>
        <TouchableOpacity
          accessibilityLabel={`Use ${keychain.name}`}
          accessibilityRole="radio"
          aria-checked={isDefault}
          style={styles.mark}
          onPress={() => handleSwitchAccount(keychain)}
        >
          <RatioIcon selected={isDefault} />
        </TouchableOpacity>
        <Text numberOfLines={1} style={[itemStyled.mediumBlack, styles.name]}>
          {keychain.name}
        </Text>
        <ArrowRightGreyIcon style={itemStyled.arrow} />
      </View>
      <Text3 numberOfLines={1} ellipsizeMode="middle" style={itemStyled.mediumGrey}>
        {keychain.paymentAddress}
      </Text3>
    </TouchableOpacity>
  )
  if (!isDeletable) return <View style={frame}>{card}</View>
  const bin = (
    <TouchableOpacity accessibilityLabel="Delete" style={itemStyled.wrapBin} onPress={() => handleDelete(keychain)}>
      <DeleteFillIcon />
    </TouchableOpacity>
  )
  return (
    <SwipeRow button={bin} style={frame}>
      {card}
    </SwipeRow>
  )
}

export default KeychainItem
