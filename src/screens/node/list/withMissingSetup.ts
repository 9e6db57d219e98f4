import { screenWrapper } from '@/components/layout/screenWrapper'
import { routeNames } from '@/constants/routeNames'
import { logger } from '@/services/logger'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { checkIfVerifyCodeIsExisting } from '../state/nodeChecks'
import { missingSetupNodeSelector } from '../state/nodeSelectors'
import { actionUpdateMissingSetup } from '../state/nodeSlice'

const useMissingSetup = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { visible, verifyProductCode } = useAppSelector(missingSetupNodeSelector)

  // The look-up takes up to a minute: its dialog must not come up over another screen.
  useFocus(() => {
    let isFocused = true
    checkIfVerifyCodeIsExisting().then(
      ({ showModal, verifyProductCode }) =>
        isFocused && dispatch(actionUpdateMissingSetup({ visible: showModal, verifyProductCode })),
      error => logger.log('Unfinished setup not looked up', error),
    )
    return () => {
      isFocused = false
      dispatch(actionUpdateMissingSetup({ visible: false, verifyProductCode: '' }))
    }
  })

  // It stays on the list: a setup that can never end must not lock the user out of his other nodes.
  const onGoBack = () => void dispatch(actionUpdateMissingSetup({ visible: false, verifyProductCode }))
  const onResume = () => {
    onGoBack()
    navigate(routeNames.RepairingSetupNode, { isRepairing: true, verifyProductCode })
  }

  return { visible, onGoBack, onResume }
}

/** Offers at every focus to resume a device's setup that stopped half-way. */
export const withMissingSetup = screenWrapper(useMissingSetup)
