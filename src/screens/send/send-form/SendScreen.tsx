import View2 from '@/components/core/View2'
import { withLayout_2 } from '@/components/layout/withLayout'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useAppSelector } from '@/utils/store/state'
import NoCoinNotice from '../components/NoCoinNotice'
import SendHeader, { styled } from '../components/SendHeader'
import SendForm from './SendForm'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Send: { toAddress?: string; amount?: string }
  }
}

/** Moves the selected coin out of the account: to an address on the chain, or through the bridge to another chain. */
const SendScreen = () => {
  const hasCoin = useAppSelector(state => !!selectedPrivacy(state).tokenId)
  return (
    <View2 style={styled.container}>
      <SendHeader />
      {hasCoin ? <SendForm /> : <NoCoinNotice />}
    </View2>
  )
}

export default withLayout_2(SendScreen)
