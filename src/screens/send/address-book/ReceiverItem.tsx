/*
 * Draws one address book entry, reports a tap to the caller together with the list it belongs to,
 * and can offer deletion behind a swipe. Deletion needs both the caller's consent through canSwipe
 * and an entry that is not one of the user's own keychain accounts.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import BtnDelete from '@/components/buttons/BtnDelete'
import { isStrayTap } from '@/components/common/movingRows'
import SwipeRow from '@/components/common/SwipeRow'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { ExHandler } from '@/errors/ExHandler'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import type { PickedReceiver, Receiver } from '../models/receiver'
import { isKeychainAddressSelector } from '../state/receivers/receiversSelectors'
import { actionDelete } from '../state/receivers/receiversSlice'

interface ReceiverItemProps {
  receiver: Receiver
  keySave: string
  canSwipe: boolean
  onSelectedItem?: (entry: PickedReceiver) => void
}

const styles = StyleSheet.create({
  row: { paddingVertical: 12, gap: 4 },
  name: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, maxWidth: '50%' },
  address: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular },
})

const ReceiverItem = ({ receiver, keySave, canSwipe, onSelectedItem }: ReceiverItemProps) => {
  const { name, address } = receiver
  const dispatch = useAppDispatch()
  const { background1 } = useColors()
  // The selector returns a function, which is called right inside the hook. The hook's result is
  // therefore a plain boolean, and a store change that leaves it the same does not redraw the row.
  const isOwn = useAppSelector(state => isKeychainAddressSelector(state)(receiver))

  const remove = () => {
    try {
      // keySave names the saved list to delete from, and an error thrown on the way ends in a
      // toast.
      dispatch(actionDelete({ keySave, receiver: { name, address } }))
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

  // A stray tap makes the left side of || true, so the handler is not called. Otherwise the entry
  // goes out with keySave added, because the entry itself does not say which list it is in.
  const row = (
    <View style={{ backgroundColor: background1 }}>
      <TouchableOpacity
        style={styles.row}
        onPress={press => isStrayTap(address, press) || onSelectedItem?.({ ...receiver, keySave })}
      >
        <Text style={styles.name} numberOfLines={1} ellipsizeMode="tail">
          {name}
        </Text>
        <Text4 style={styles.address} numberOfLines={1} ellipsizeMode="middle">
          {address}
        </Text4>
      </TouchableOpacity>
    </View>
  )
  return canSwipe && !isOwn ? <SwipeRow button={<BtnDelete showIcon={false} onPress={remove} />}>{row}</SwipeRow> : row
}

export default memo(ReceiverItem)
