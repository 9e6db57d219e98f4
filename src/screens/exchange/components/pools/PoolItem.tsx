/*
 * Shows a pool as a row with two separate touch areas: the wide left part reports a press to the
 * caller, and the star follows or unfollows the pool. The caller passes just an id, and the row
 * reads the pool from the store, so a change of its price data or star reaches the row without the
 * list's help. The column widths are exported for the header that stands over such rows.
 */
import { memo } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import BtnStar from '@/components/buttons/BtnStar'
import { moveRow } from '@/components/common/movingRows'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import type { PoolView } from '../../models/poolView'
import { actionToggleFollowingPool } from '../../state/pools/poolsActions'
import { getDataByPoolIdSelector } from '../../state/pools/poolsSelectors'
import PairTokenIcons from './PairTokenIcons'

/**
 * Gets the pool as the row showed it at the press, beside its id.
 */
export type OnPressPool = (poolId: string, pool: PoolView) => void

interface PoolItemProps {
  poolId?: string
  onPressPool?: OnPressPool
  /** Leaves room below, for a button at the bottom of the screen. */
  isLast?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * Shared with the header of the followed pools; a change here moves its APY title too.
 */
export const APY_WIDTH = 80
export const STAR_WIDTH = 30
const MARGIN = 24

/**
 * The star's area is 30 + 24 = 54 wide, with the 24 as padding, so the icon keeps its distance
 * from the edge while the touch area doesn't.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 65, borderBottomWidth: 1 },
  // The two buttons reach to the edges, so that no part of the row is deaf.
  press: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingLeft: MARGIN },
  last: { marginBottom: 70 },
  title: { flex: 1, ...FONT.TEXT.desc },
  apy: { width: APY_WIDTH, textAlign: 'right', ...FONT.TEXT.desc },
  star: { width: STAR_WIDTH + MARGIN, paddingRight: MARGIN, alignItems: 'flex-end', justifyContent: 'center' },
})

/** One pool of a list; nothing without an id, or for a pool that isn't listed. */
const PoolItem = ({ poolId, onPressPool, isLast = false, style }: PoolItemProps) => {
  // The star's dispatch goes through `moveRow` because following can change a row's place:
  // PoolsList puts followed pools first.
  const dispatch = useAppDispatch()
  const { border4 } = useColors()
  // The selector returns a lookup function, which is called with the id here. Only its result, the
  // pool, is compared between renders.
  const pool = useAppSelector(state => getDataByPoolIdSelector(state)(poolId))
  if (!pool) return null
  return (
    <View testID="pool" style={[styles.row, { borderBottomColor: border4 }, isLast && styles.last, style]}>
      <TouchableOpacity style={styles.press} onPress={() => onPressPool?.(pool.poolId, pool)}>
        <PairTokenIcons iconUrl1={pool.token1.iconUrl} iconUrl2={pool.token2.iconUrl} />
        <Text numberOfLines={1} style={styles.title}>
          {pool.poolTitle}
        </Text>
        <Text numberOfLines={1} style={styles.apy}>
          {pool.apyStr}
        </Text>
      </TouchableOpacity>
      <BtnStar
        style={styles.star}
        isBlue={pool.isFollowed}
        onPress={press => moveRow(poolId, () => dispatch(actionToggleFollowingPool(pool.poolId)), press)}
      />
    </View>
  )
}

export default memo(PoolItem)
