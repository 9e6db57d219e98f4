import FlatList, { type FlatListProps } from '@/components/core/FlatList'
import RefreshControl from '@/components/core/RefreshControl'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import { layout } from './styles'

interface PullListProps<Item> extends Pick<
  FlatListProps<Item>,
  'data' | 'renderItem' | 'keyExtractor' | 'ListHeaderComponent'
> {
  refreshing: boolean
  onRefresh: () => void
  /** Shown in place of rows, but not while they may still come. */
  emptyMessage?: string
}

/** A list that loads anew when it is pulled down. */
const PullList = <Item,>({ refreshing, onRefresh, emptyMessage, ...list }: PullListProps<Item>) => (
  <FlatList
    {...list}
    showsVerticalScrollIndicator={false}
    contentContainerStyle={layout.list}
    refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
    ListEmptyComponent={emptyMessage && !refreshing ? <EmptyBookIcon message={emptyMessage} /> : undefined}
  />
)

export default PullList
