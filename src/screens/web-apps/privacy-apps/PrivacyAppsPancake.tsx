import View from '@/components/core/View'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import Swap from '@/screens/exchange/components/swap/Swap'
import { useOnAccountChange } from '@/screens/exchange/components/trade/useOnAccountChange'
import { actionInitSwapForm } from '@/screens/exchange/state/swap/setUpActions'
import { actionSetDefaultExchange, KEYS_PLATFORMS_SUPPORTED } from '@/screens/exchange/state/swap/swapSlice'
import { useAppDispatch } from '@/utils/store/state'

const PANCAKE_ONLY = { isPrivacyApp: true, exchange: KEYS_PLATFORMS_SUPPORTED.pancake } as const

/** The exchange's swap, restricted to PancakeSwap. */
const PrivacyAppsPancake = () => {
  const dispatch = useAppDispatch()
  const handleSelectedAccount = () => {
    dispatch(actionSetDefaultExchange(PANCAKE_ONLY))
    void dispatch(actionInitSwapForm({ refresh: true, shouldFetchHistory: true }))
  }
  // A pick is reported before the wallet has changed. That run takes the old account's amounts away at once; this one
  // loads the new account's.
  useOnAccountChange(handleSelectedAccount)

  return (
    <>
      <Header title="Private PancakeSwap" accountSelectable handleSelectedAccount={handleSelectedAccount} />
      <View fullFlex borderTop>
        <Swap {...PANCAKE_ONLY} />
      </View>
    </>
  )
}

export default withGlobalModal(withLayout_2(PrivacyAppsPancake))
