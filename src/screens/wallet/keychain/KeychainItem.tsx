/*
 * Draws one keychain as a card with two separate touch areas: the circle puts the keychain to use,
 * the rest opens its keys. A deletable one is also put into a row that offers a delete button on a
 * swipe. The component keeps no state; it passes the whole keychain to the handlers it was given
 * and leaves the outcome to them.
 */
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

/**
 * The three flags are the caller's decisions. The card doesn't check whether its keychain is the
 * one in use or may be deleted.
 */
interface KeychainItemProps extends KeychainHandlers {
  keychain: ListedAccount
  isDefault: boolean
  isDeletable: boolean
  isLast: boolean
}

/**
 * In the line of the name, flex makes the text take the space left beside the arrow, so a long
 * name is cut off and doesn't push the arrow out. The last card gets a margin of 50 below it.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  last: { marginBottom: 50 },
  card: { flexDirection: 'row' },
  // The circle is easy to hit: all that is left of the name is its button.
  mark: { width: 52, paddingLeft: 16, paddingTop: 24 },
  keys: { flex: 1, paddingVertical: 16, paddingRight: 16 },
  line: { height: 32, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, marginRight: 12 },
})

/** A card that opens the keychain's keys, with a circle that puts it to use. */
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
  // Shared by the plain and the swipeable form, so both look the same at rest. The style for the
  // last card comes at the end so that its margin wins.
  const frame = [itemStyled.wrap, itemStyled.shadow, styles.frame, { borderColor: border1 }, isLast && styles.last]
  // The two touch areas are siblings, not nested, so a press on the circle doesn't open the keys
  // as well. For a screen reader the circle is a radio button with its state. The address is
  // shortened in the middle, which keeps its beginning and end readable for comparison.
  const card = (
    <View testID="keychain" style={[styles.card, { backgroundColor: background1 }]}>
      <TouchableOpacity
        accessibilityLabel={`Use ${keychain.name}`}
        accessibilityRole="radio"
        aria-checked={isDefault}
        style={styles.mark}
        onPress={() => handleSwitchAccount(keychain)}
      >
        <RatioIcon selected={isDefault} />
      </TouchableOpacity>
      <TouchableOpacity seenFirst style={styles.keys} onPress={() => handleExportKey(keychain)}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[itemStyled.mediumBlack, styles.name]}>
            {keychain.name}
          </Text>
          <ArrowRightGreyIcon style={itemStyled.arrow} />
        </View>
        <Text3 numberOfLines={1} ellipsizeMode="middle" style={itemStyled.mediumGrey}>
          {keychain.paymentAddress}
        </Text3>
      </TouchableOpacity>
    </View>
  )
  // Without permission to delete there is no swipe row at all, so handleDelete can't be reached
  // from this card.
  if (!isDeletable) return <View style={frame}>{card}</View>
  // The icon carries no text, so the label gives the button its name.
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
