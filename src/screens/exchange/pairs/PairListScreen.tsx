import { useCallback, useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { FONT } from '@/theme/font'
import type { ParamsOf } from '@/utils/navigation/routeParams'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import PullList from '../components/PullList'
import UnreadNotice from '../components/UnreadNotice'
import { actionFetchPairs } from '../state/pairs/pairsActions'
import { isFetchingSelector, mapPairsDataSelector } from '../state/pairs/pairsSelectors'
import { actionFetchListPools } from '../state/pools/poolsActions'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /** Handed on to the list of pools. */
    PairList: ParamsOf<'PoolsList'>
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  list: { padding: 24 },
  pair: { marginBottom: 30 },
  symbols: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium + 3, lineHeight: FONT.SIZE.medium + 10 },
  size: { fontSize: FONT.SIZE.small, lineHeight: FONT.SIZE.small + 7 },
})

/** The exchange's pairs; a press leads on to the pools. */
const PairListScreen = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const onPressPool = useParam('PairList', 'params')?.onPressPool
  const isFetching = useAppSelector(isFetchingSelector)
  const all = useAppSelector(mapPairsDataSelector)
  const [pairs, setPairs] = useState(all)
  // A new list is shown whole, whatever was searched for.
  useEffect(() => {
    if (all.length) setPairs(all)
  }, [all])
  const search = (text: string) =>
    setPairs(all.filter(({ symbolStr }) => symbolStr.toLowerCase().includes(text.toLowerCase())))

  const load = useCallback(() => void dispatch(actionFetchPairs()), [dispatch])
  useEffect(load, [load])

  const openPools = () => {
    if (typeof onPressPool !== 'function') return
    dispatch(actionFetchListPools()).catch(error => new ExHandler(error).showErrorToast())
    navigate(routeNames.PoolsList, { params: { onPressPool } })
  }

  return (
    <>
      <Header title="Search coins" canSearch isNormalSearch onTextSearchChange={search} />
      <View borderTop style={styles.page}>
        {isFetching && !pairs.length ? (
          <LoadingContainer />
        ) : (
          <PullList
            testID="pair-list"
            data={pairs}
            keyOf={({ id }) => String(id)}
            renderRow={({ symbolStr, poolSizeStr }) => (
              <TouchableOpacity style={styles.pair} onPress={openPools}>
                <Text style={styles.symbols}>{symbolStr}</Text>
                <Text3 style={styles.size}>{poolSizeStr}</Text3>
              </TouchableOpacity>
            )}
            header={<UnreadNotice tokenIds={all.flatMap(({ tokenId1, tokenId2 }) => [tokenId1, tokenId2])} />}
            refreshing={isFetching}
            onRefresh={load}
            style={styles.list}
          />
        )}
      </View>
    </>
  )
}

export default withLayout_2(PairListScreen)
