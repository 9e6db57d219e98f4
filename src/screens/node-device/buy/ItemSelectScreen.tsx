/*
 * Offers a searchable list of texts and reports the chosen one to the opener through a callback in
 * the route parameters. Typing goes to onSearch, and the list draws the items that come in as
 * props, so the screen does no filtering itself. Picking a line calls onSelect and then closes the
 * screen.
 */
import { View as PlainView, StyleSheet } from 'react-native'
import CircleBackButton from '@/components/buttons/CircleBackButton'
import FlatList from '@/components/core/FlatList'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View from '@/components/core/View'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import { withLayout_2 } from '@/components/layout/withLayout'
import { FONT } from '@/theme/font'
import { useFirstChoice } from '@/utils/navigation/useFirstChoice'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import OrderNote from './OrderNote'
import { withItemSearch, type ItemSearchProps } from './withItemSearch'

const styles = StyleSheet.create({
  search: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 24, paddingTop: 30, paddingBottom: 16 },
  input: { flex: 1, minWidth: 0, fontSize: 20 },
  list: { paddingHorizontal: 24, paddingTop: 27, paddingBottom: 15 },
  line: { paddingVertical: 15 },
  text: { ...FONT.STYLE.bold, fontSize: 20, lineHeight: 24 },
})

/** Lets the user choose among the texts that the opener hands over. */
const ItemSelectScreen = ({ items, onSearch }: ItemSearchProps) => {
  const { goBack } = useNavigation()
  // The third argument is the text used when the opener names none.
  const placeholder = useParam('ItemSelectScreen', 'placeholder', 'Placeholder')
  const onSelect = useParam('ItemSelectScreen', 'onSelect')
  const onRenderItem = useParam('ItemSelectScreen', 'onRenderItem')

  // The opener hears of the choice before the screen closes. Without a callback the screen still
  // closes, so a tap is not left without effect.
  const choose = useFirstChoice((item: string) => {
    if (typeof onSelect === 'function') onSelect(item)
    goBack()
  })

  const standardLine = (item: string) => (
    <TouchableOpacity style={styles.line} onPress={() => choose(item)}>
      <Text style={styles.text}>{item}</Text>
    </TouchableOpacity>
  )
  // An opener's own renderer receives the item and nothing else. It is not given choose, so it
  // must deal with touches itself.
  const drawLine = typeof onRenderItem === 'function' ? onRenderItem : standardLine

  // The text doubles as the list key, so the items must differ from one another. With "handled", a
  // tap on a line counts at once while the keyboard is open; by default the first tap would just
  // close the keyboard.
  return (
    <>
      <PlainView style={styles.search}>
        <CircleBackButton />
        <BaseTextInput placeholder={placeholder} onChangeText={onSearch} style={styles.input} />
      </PlainView>
      <View fullFlex borderTop>
        <FlatList
          data={items}
          keyExtractor={item => item}
          initialNumToRender={16}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
          ListEmptyComponent={<OrderNote description="No results found." marginTop={15} />}
          renderItem={({ item }) => drawLine(item)}
        />
      </View>
    </>
  )
}

export default withItemSearch(withLayout_2(ItemSelectScreen))
