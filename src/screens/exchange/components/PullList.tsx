import type { ReactElement } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import FlatList from '@/components/core/FlatList'
import RefreshControl from '@/components/core/RefreshControl'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'

interface PullListProps<Item> {
  testID?: string
  data: readonly Item[]
  keyOf: (item: Item) => string
  renderRow: (item: Item, isLast: boolean) => ReactElement
  header?: ReactElement
  /** Without one an empty list stays blank, as it does while rows may still come. */
  emptyMessage?: string
  refreshing?: boolean
  onRefresh: () => void
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } })

/** A list that fills its page and is pulled to load again. */
const PullList = <Item,>(props: PullListProps<Item>) => {
  const { data, emptyMessage, refreshing = false } = props
  return (
    <FlatList
      testID={props.testID}
      data={data}
      keyExtractor={props.keyOf}
      renderItem={({ item, index }) => props.renderRow(item, index === data.length - 1)}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={props.onRefresh} />}
      ListHeaderComponent={props.header}
      ListEmptyComponent={emptyMessage && !refreshing ? <EmptyBookIcon message={emptyMessage} /> : null}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, props.style]}
    />
  )
}

export default PullList
