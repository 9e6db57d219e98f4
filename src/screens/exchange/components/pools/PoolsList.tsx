/*
 * Lists the pools it is given, narrowed by a search field and with a star on each row. The caller
 * owns the list; this component owns only the search text, and derives the visible rows from the
 * two. Pulling down or pressing the retry dispatches a fetch, whose result comes back through the
 * caller's `listPools`. The back button can be left out, and presses on a row go to the caller.
 */
import { memo, useMemo, useState } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import BtnCircleBack from '@/components/buttons/BtnCircleBack'
import Notice from '@/components/common/Notice'
import FlatList from '@/components/core/FlatList'
import RefreshControl from '@/components/core/RefreshControl'
import View from '@/components/core/View'
import { useBackAction } from '@/components/header/useBackAction'
import BaseTextInputCustom from '@/components/inputs/BaseTextInputCustom'
import Row from '@/components/layout/Row'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import type { PoolView } from '../../models/poolView'
import { actionFetchPools } from '../../state/pools/poolsActions'
import { isFetchingSelector } from '../../state/pools/poolsSelectors'
import UnreadNotice from '../UnreadNotice'
import PoolItem, { type OnPressPool } from './PoolItem'
import { handleFilterPoolByKeySeach } from './poolSearch'

interface PoolsListProps {
  listPools: readonly PoolView[]
  onPressPool?: OnPressPool
  /** For a screen that has a way back of its own. */
  hideBackButton?: boolean
  /** Of the sheet that holds the rows. */
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  top: { paddingHorizontal: 24, paddingVertical: 12 },
  sheet: { flex: 1, overflow: 'hidden' },
})

/**
 * Keyed by id and not by position, so that a row keeps its identity when a star moves it.
 */
const keyOf = ({ poolId }: PoolView) => poolId

/** Pools under a search field, the followed ones first. */
const PoolsList = ({ listPools, onPressPool, hideBackButton, style }: PoolsListProps) => {
  const dispatch = useAppDispatch()
  const back = useBackAction()
  const isFetching = useAppSelector(isFetchingSelector)
  // A search holds for the list that it was typed over: a new list shows whole.
  const [search, setSearch] = useState({ text: '', over: listPools })
  // Compared by identity, so the field empties in the very render that brings a new array, without
  // an effect. Callers must therefore pass the same array as long as the pools are the same: one
  // built anew on each render would wipe the text after every letter.
  const keySearch = search.over === listPools ? search.text : ''

  // `sort` works in place, but on the new array that the filter returns, so the caller's list
  // keeps its order. For an unfollowed `one` and a followed `other` the result is 1 - 0 = 1, which
  // puts `other` first. Equal pools give 0 and stay in the order of the list, as the sort is
  // stable.
  const shown = useMemo(
    () =>
      handleFilterPoolByKeySeach({ data: listPools, keySearch }).sort(
        (one, other) => Number(other.isFollowed) - Number(one.isFollowed),
      ),
    [listPools, keySearch],
  )

  const load = () => void dispatch(actionFetchPools())
  // An empty result has two causes. With pools at hand the search is to blame, and a retry would
  // not help; without any, the loading is. While a fetch runs neither is shown, as the refresh
  // control already tells of it.
  const empty = listPools.length ? (
    <Notice text="No pool matches your search." />
  ) : (
    <Notice text="No pool could be loaded. Please check your connection." onRetry={load} />
  )

  return (
    <>
      <Row centerVertical style={styles.top}>
        {!hideBackButton && <BtnCircleBack onPress={back} />}
        <BaseTextInputCustom
          value={keySearch}
          inputProps={{ placeholder: 'Search coins', onChangeText: text => setSearch({ text, over: listPools }) }}
        />
      </Row>
      <View borderTop style={[styles.sheet, style]}>
        <FlatList
          testID="pool-list"
          data={shown}
          keyExtractor={keyOf}
          initialNumToRender={12}
          showsVerticalScrollIndicator={false}
          renderItem={({ item, index }) => (
            <PoolItem poolId={item.poolId} onPressPool={onPressPool} isLast={index === shown.length - 1} />
          )}
          ListHeaderComponent={
            <UnreadNotice tokenIds={listPools.flatMap(({ token1Id, token2Id }) => [token1Id, token2Id])} />
          }
          ListEmptyComponent={isFetching ? null : empty}
          refreshControl={<RefreshControl refreshing={isFetching} onRefresh={load} />}
        />
      </View>
    </>
  )
}

export default memo(PoolsList)
