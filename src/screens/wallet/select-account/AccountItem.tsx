/*
 * Draws one account as a radio button with its name, its address and a mark if it is the one in
 * use. The account comes from the list, but the mark and the switching state are read from the
 * store, so a row follows a switch without new props.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { isStrayTap } from '@/components/common/movingRows'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import RatioIcon from '@/components/icons/RatioIcon'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useAppSelector } from '@/utils/store/state'
import { defaultAccountSelector, switchAccountSelector } from '../state/account/accountSelectors'
import type { SelectableAccount } from './selectAccount'

interface AccountItemProps {
  account: SelectableAccount
  onPress: (account: SelectableAccount) => void
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 8, padding: 16, marginBottom: 8 },
  line: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  name: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 24, flex: 1, marginRight: 12 },
  address: { fontSize: FONT.SIZE.small, lineHeight: 20 },
})

const AccountItem = ({ account, onPress }: AccountItemProps) => {
  const { AccountName, PaymentAddress, PrivateKey } = account
  const { border1 } = useColors()
  const isSwitching = useAppSelector(switchAccountSelector)
  // Compared by private key because names can repeat between keychains. Selecting a boolean means
  // that a switch changes the result only for the row that loses the mark and the row that gains
  // it.
  const isSelected = useAppSelector(state => defaultAccountSelector(state).PrivateKey === PrivateKey)
  // An account without a name takes no row. This stands after the hooks, which must run in the
  // same order on each render.
  if (!AccountName) return null
  // A press that isStrayTap reports as stray ends there; otherwise the whole account goes to
  // onPress.
  return (
    <TouchableOpacity
      accessibilityRole="radio"
      aria-checked={isSelected}
      disabled={isSwitching}
      style={[styles.box, { borderColor: border1 }]}
      onPress={press => isStrayTap(PaymentAddress, press) || onPress(account)}
    >
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {AccountName}
        </Text>
        <RatioIcon selected={isSelected} />
      </View>
      <Text3 numberOfLines={1} ellipsizeMode="middle" style={styles.address}>
        {PaymentAddress}
      </Text3>
    </TouchableOpacity>
  )
}

/**
 * Pays off because the list passes a memoized onPress.
 */
export default memo(AccountItem)
