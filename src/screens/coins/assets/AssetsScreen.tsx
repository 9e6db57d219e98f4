/*
 * Stacks the header over the coin list inside the wallet context, from which the list takes its
 * reload state and refresh handler.
 */
import { memo } from 'react'
import View from '@/components/core/View'
import { withLayout_2 } from '@/components/layout/withLayout'
import AssetsHeader from './AssetsHeader'
import FollowedCoinList from './FollowedCoinList'
import { withWalletContext } from './withWalletContext'

/** What the account holds. */
const AssetsScreen = () => (
  <View fullFlex borderTop>
    <AssetsHeader />
    <FollowedCoinList />
  </View>
)

export default withLayout_2(withWalletContext<object>(memo(AssetsScreen)))
