/*
 * Shows which pool a screen is about and, where allowed, lets the user change it. The pool is read
 * from the store through a selector that the caller can replace. A pick isn't stored here: a tap
 * navigates to the pool list with a handler, which hands the picked id to the caller's callback.
 * What the heading shows changes only once the selector returns another pool.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import ButtonChart from '@/components/buttons/ButtonChart'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowGreyDown from '@/components/icons/ArrowGreyDown'
import Row from '@/components/layout/Row'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector, type RootState } from '@/utils/store/state'
import type { PoolView } from '../../models/poolView'
import { poolSelectedDataSelector } from '../../state/order-limit/orderLimitSelectors'

interface GroupActionsProps {
  /** Gets the pool that the user picked. */
  callback?: (poolId: string) => void
  /**
   * Adds a button that opens the Chart screen with this pool's id.
   */
  hasChart?: boolean
  /** A tap on the name opens the list of pools. */
  canSelectPool?: boolean
  /** Which pool is meant; the order form's unless told otherwise. */
  poolSelector?: (state: RootState) => PoolView | undefined
}

const styles = StyleSheet.create({
  name: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1, ...FONT.TEXT.quorlanH3 },
  price: { marginTop: 4, gap: 8 },
  rate: { flexShrink: 1, ...FONT.TEXT.quorlanP1 },
  pill: { paddingHorizontal: 8, borderRadius: 12 },
})

/** A pool's heading: its name, its price and how that moved in a day. */
const GroupActions = ({
  callback,
  hasChart = false,
  canSelectPool = true,
  poolSelector = poolSelectedDataSelector,
}: GroupActionsProps) => {
  // The list receives a wrapper instead of `callback` itself, so only the id is passed on, and a
  // pick without a callback does nothing.
  const { navigate } = useNavigation()
  const { subText, background3 } = useColors()
  // Can be undefined, for instance before a pool is known. The name is then blank and the price
  // row is left out, but the tap that opens the list still works.
  const pool = useAppSelector(poolSelector)
  // One colour for both the price and its change; the muted tint stands in when the pool brings
  // none.
  const color = { color: pool?.perChange24hColor ?? subText }
  return (
    <View>
      <Row centerVertical spaceBetween>
        <TouchableOpacity
          disabled={!canSelectPool}
          style={styles.name}
          onPress={() => navigate('PoolsTab', { onPressPool: poolId => callback?.(poolId) })}
        >
          <Text numberOfLines={1} style={styles.title}>
            {pool?.poolStr}
          </Text>
          {canSelectPool && <ArrowGreyDown />}
        </TouchableOpacity>
        {hasChart && <ButtonChart onPress={() => navigate('Chart', { poolId: pool?.poolId })} />}
      </Row>
      {!!pool && (
        <Row centerVertical style={styles.price}>
          <Text numberOfLines={1} style={[styles.rate, color]}>
            {pool.priceStr}
          </Text>
          <View style={[styles.pill, { backgroundColor: background3 }]}>
            <Text numberOfLines={1} style={[FONT.TEXT.quorlanP1, color]}>
              {pool.perChange24hToStr}
            </Text>
          </View>
        </Row>
      )}
    </View>
  )
}

export default memo(GroupActions)
