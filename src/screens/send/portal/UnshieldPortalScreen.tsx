import { withLayout_2 } from '@/components/layout/withLayout'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useAppSelector } from '@/utils/store/state'
import NoCoinNotice from '../components/NoCoinNotice'
import SendHeader from '../components/SendHeader'
import UnshieldPortalForm from './UnshieldPortalForm'

/** Unshields a portal coin, such as BTC. The header stays while the form loads or fails: it is the way back. */
const UnshieldPortalScreen = () => {
  const { tokenId, paymentAddress } = useAppSelector(selectedPrivacy)
  return (
    <>
      <SendHeader />
      {/* Nothing typed or accepted for one coin or account holds for another. */}
      {tokenId ? <UnshieldPortalForm key={`${tokenId} ${paymentAddress}`} /> : <NoCoinNotice />}
    </>
  )
}

export default withLayout_2(UnshieldPortalScreen)
