/*
 * Shows the store's trading volume with a dollar sign in a tab header, which loads for as long as
 * the pools do.
 */
import { useAppSelector } from '@/utils/store/state'
import { isFetchingSelector, tradingVolume24hSelector } from '../../state/pools/poolsSelectors'
import HomeTabHeader from '../HomeTabHeader'

const TradingVol24h = () => (
  <HomeTabHeader
    title="24h Trading Volume"
    desc={`$${useAppSelector(tradingVolume24hSelector)}`}
    loading={useAppSelector(isFetchingSelector)}
  />
)

export default TradingVol24h
