/*
 * Puts a picker's options into a bottom sheet, one row each, and tells the first and the last row
 * their place.
 */
import { StyleSheet } from 'react-native'
import ScrollView from '@/components/core/ScrollView'
import ModalBottomSheet from '@/components/global-modal/ModalBottomSheet'
import SelectItem, { type Option } from './SelectItem'

/**
 * The height is fixed, so options that don't fit are reached by scrolling. The sheet's own padding
 * is removed to let the rows span its full width.
 */
const styles = StyleSheet.create({
  sheet: { height: 130, paddingTop: 0, paddingHorizontal: 0 },
  list: { borderTopLeftRadius: 24, borderTopRightRadius: 24 },
})

/** The options of a picker as a bottom sheet. Each brings its own `onPressItem`. */
const SelectOptionModal = ({ options = [] }: { options?: readonly Option[] }) => (
  <ModalBottomSheet
    style={styles.sheet}
    customContent={
      <ScrollView style={styles.list}>
        {options.map((option, place) => (
          <SelectItem key={option.id} {...option} firstChild={place === 0} lastChild={place === options.length - 1} />
        ))}
      </ScrollView>
    }
  />
)

export default SelectOptionModal
