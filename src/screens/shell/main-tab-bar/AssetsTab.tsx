import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import { NotBuilt } from '@/components/common/NotBuilt'
import View from '@/components/core/View'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import AccountSelectButton from '@/components/header/AccountSelectButton'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { ROOT_TAB_ASSETS, TAB_COINS_ID, TAB_LIQUIDITY_ID, TAB_REWARD_ID } from './assetsTabIds'

const styles = StyleSheet.create({ join: { marginHorizontal: 24, marginTop: 24 } })

/** The Wallet tab: coins, shares of pools, and rewards. */
const AssetsTab = ({ coins }: { coins: ReactNode }) => {
  const { navigate } = useNavigation()
  return (
    <Tabs rootTabID={ROOT_TAB_ASSETS} useTab1 defaultTabHeader rightCustom={<AccountSelectButton />}>
      <View tabID={TAB_COINS_ID} label="Coins">
        {coins}
      </View>
      <View tabID={TAB_LIQUIDITY_ID} label="Pools">
        <BtnPrimary title="Join a Pool" wrapperStyle={styles.join} onPress={() => navigate(routeNames.PoolsTab)} />
        <NotBuilt />
      </View>
      <View tabID={TAB_REWARD_ID} label="Rewards">
        <NotBuilt />
      </View>
    </Tabs>
  )
}

export default withLayout_2(withGlobalModal(AssetsTab))
