/*
 * Lays three ready-made views into tabs. The caller hands them in as nodes, so this component
 * depends on none of the screens it shows. The ids come from a file of their own, which other code
 * can import without pulling in this component.
 */
import type { ReactNode } from 'react'
import View from '@/components/core/View'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import AccountSelectButton from '@/components/header/AccountSelectButton'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { ROOT_TAB_ASSETS, TAB_COINS_ID, TAB_LIQUIDITY_ID, TAB_REWARD_ID } from './assetsTabIds'

/** The Wallet tab: coins, shares of pools, and rewards. */
const AssetsTab = ({ coins, pools, rewards }: Record<'coins' | 'pools' | 'rewards', ReactNode>) => (
  <Tabs rootTabID={ROOT_TAB_ASSETS} useTab1 defaultTabHeader rightCustom={<AccountSelectButton />}>
    <View tabID={TAB_COINS_ID} label="Coins">
      {coins}
    </View>
    <View tabID={TAB_LIQUIDITY_ID} label="Pools">
      {pools}
    </View>
    <View tabID={TAB_REWARD_ID} label="Rewards">
      {rewards}
    </View>
  </Tabs>
)

export default withLayout_2(withGlobalModal(AssetsTab))
