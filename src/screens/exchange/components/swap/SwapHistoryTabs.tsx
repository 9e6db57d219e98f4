/*
 * Sets the swap history under a tab heading and hands the limit through to the list; being
 * memoized, it redraws from its parent only when that limit changes.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import View from '@/components/core/View'
import Tabs from '@/components/tabs/Tabs'
import { ROOT_TAB_SUB_INFO, TAB_HISTORY_ID } from '../../state/swap/swapConstants'
import SwapOrderHistory from './SwapOrderHistory'

const styles = StyleSheet.create({ block: { marginTop: 24 } })

const SwapHistoryTabs = ({ limit }: { limit: number }) => (
  <View style={styles.block}>
    <Tabs rootTabID={ROOT_TAB_SUB_INFO} borderTop={false}>
      <View tabID={TAB_HISTORY_ID} label="Swap history">
        <SwapOrderHistory limit={limit} />
      </View>
      <View tabID="" label="" />
    </Tabs>
  </View>
)

export default memo(SwapHistoryTabs)
