/*
 * Renders the followed pools as plain rows under two column titles. Mounting the list starts a
 * fetch of the pools, and the store's flag swaps the rows for a loader while it is set. Each row
 * gets only an id and looks up its own data, so this code handles no pool objects. Header and list
 * are exported one by one as well, for screens that place them apart.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import LoadingContainer from '@/components/layout/LoadingContainer'
import Row from '@/components/layout/Row'
import { FONT } from '@/theme/font'
import { globalStyles } from '@/theme/globalStyles'
import { useColors } from '@/theme/useColors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionFetchPools } from '../../state/pools/poolsActions'
import { followPoolIdsSelector, isFetchingSelector } from '../../state/pools/poolsSelectors'
import PoolItem, { APY_WIDTH, STAR_WIDTH, type OnPressPool } from './PoolItem'

interface FollowingPoolsProps {
  handlePressPool: OnPressPool
}

/**
 * The APY title borrows its sizes from the rows: it is 80 wide and leaves 30 free on the right,
 * where a row has its star.
 */
const styles = StyleSheet.create({
  name: { flex: 1, ...FONT.TEXT.quorlanSMedium },
  apy: { width: APY_WIDTH, marginRight: STAR_WIDTH, textAlign: 'center', ...FONT.TEXT.quorlanSMedium },
})

export const PoolsListHeader = () => {
  const color = { color: useColors().subText }
  return (
    <Row style={globalStyles.defaultPadding2}>
      <Text style={[styles.name, color]}>Name / Vol</Text>
      <Text style={[styles.apy, color]}>APY</Text>
    </Row>
  )
}

/** The followed pools, in the order in which they were followed. */
export const PoolsListFollowing = ({ handlePressPool }: FollowingPoolsProps) => {
  const dispatch = useAppDispatch()
  const isFetching = useAppSelector(isFetchingSelector)
  const followIds = useAppSelector(followPoolIdsSelector)
  // `dispatch` keeps its identity, so this runs once per mount.
  useEffect(() => {
    void dispatch(actionFetchPools())
  }, [dispatch])
  if (isFetching) return <LoadingContainer />
  // An id whose pool isn't in the store takes no space, since PoolItem then renders nothing.
  return followIds.map(poolId => <PoolItem key={poolId} poolId={poolId} onPressPool={handlePressPool} />)
}

const FollowingPools = ({ handlePressPool }: FollowingPoolsProps) => (
  <>
    <PoolsListHeader />
    <PoolsListFollowing handlePressPool={handlePressPool} />
  </>
)

export default FollowingPools
