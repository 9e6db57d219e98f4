/*
 * Renders history entries as a list that can be pulled to refresh, and opens an entry's details on
 * a press. The caller supplies entries and load flags; this component chooses between spinner,
 * failure note, empty notice and rows. Opening puts the entry in the store first and navigates
 * second.
 */
import { useCallback, type ReactElement } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import FlatList from '@/components/core/FlatList'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { actionSetSelectedTx } from '../state/historySlice'
import type { HistoryViewItem } from '../state/historyTypes'
import { keyOfEntry } from '../state/viewItems'
import HistoryItem, { ITEM_HEIGHT } from './HistoryItem'

interface HistoryListProps {
  /**
   * Left out, it counts as an empty list.
   */
  histories?: readonly HistoryViewItem[]
  /** A first load is running. */
  loading?: boolean
  refreshing?: boolean
  /** Entries may be missing or out of date, and an empty list means nothing. */
  hasFailed?: boolean
  /**
   * Has an effect only when there are no entries and hasFailed is not set, since a failed load
   * can't prove that the history is empty.
   */
  showEmpty?: boolean
  renderEmpty?: () => ReactElement | null
  /**
   * Called without arguments on a pull, so a handler with default parameters gets its defaults.
   */
  onRefreshHistoryList?: () => void
  /** "Remove" was pressed on an entry. */
  onCancelEtaHistory?: (history: HistoryViewItem) => void
}

const styles = StyleSheet.create({
  spinner: { justifyContent: 'flex-start', paddingTop: 12 },
  // An empty list can be pulled too.
  content: { flexGrow: 1 },
  failure: {
    fontSize: FONT.SIZE.small,
    color: COLORS.orange,
    textAlign: 'center',
    paddingHorizontal: 24,
    paddingVertical: 8,
  },
})

/**
 * Tells the list where a row lies without measuring it: index 3 gives length 72 and offset 216.
 * This holds only while all rows are ITEM_HEIGHT high.
 */
const getItemLayout = (_list: unknown, index: number) => ({ length: ITEM_HEIGHT, offset: ITEM_HEIGHT * index, index })

const Failure = () => (
  <Text style={styles.failure}>This history could not be brought up to date. Pull down to try again.</Text>
)

/** Entries that open their details. */
const HistoryList = (props: HistoryListProps) => {
  const { histories = [], loading, refreshing = false, hasFailed, showEmpty, renderEmpty } = props
  const { onRefreshHistoryList, onCancelEtaHistory } = props
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // On a screen 390 wide this is 145. Two such texts take 290, which leaves 100 for the row's side
  // padding of 48 and the gap of 12.
  const textWidth = useWindowDimensions().width / 2 - 50

  const open = useCallback(
    (history: HistoryViewItem) => {
      // Navigation passes no parameters, so the entry has to be in the store before the detail
      // screen mounts.
      dispatch(actionSetSelectedTx(history))
      navigate('TxHistoryDetail')
    },
    [dispatch, navigate],
  )
  // Keeps its identity until the width or a callback changes, which lets memoised rows skip
  // renders.
  const renderItem = useCallback(
    ({ item }: { item: HistoryViewItem }) => (
      <HistoryItem history={item} textWidth={textWidth} onOpen={open} onCancel={onCancelEtaHistory} />
    ),
    [onCancelEtaHistory, open, textWidth],
  )

  // Only a load with nothing to show gets the spinner; with entries present they stay visible
  // while loading.
  if (loading && !histories.length) return <LoadingContainer containerStyled={styles.spinner} />
  return (
    <FlatList
      data={histories}
      keyExtractor={keyOfEntry}
      renderItem={renderItem}
      getItemLayout={getItemLayout}
      windowSize={7}
      contentContainerStyle={styles.content}
      ListHeaderComponent={hasFailed ? Failure : null}
      ListEmptyComponent={showEmpty && !hasFailed ? renderEmpty?.() : null}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={() => onRefreshHistoryList?.()} />}
    />
  )
}

export default HistoryList
