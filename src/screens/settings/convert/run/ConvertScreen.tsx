/*
 * Shows a conversion from the loading of the coins to the success dialog, and governs how the user
 * leaves. While the selector reports fetching, the body is the loading view with its retry; after
 * that it is the steps, which hold the button that starts the run. Progress lives in the store, so
 * the screen itself keeps just the dismissed flag and the timer for leaving.
 */
import { useEffect, useRef, useState } from 'react'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import SuccessModal from '@/components/modals/SuccessModal'
import Toast from '@/components/toast/Toast'
import { routeNames } from '@/constants/routeNames'
import { KeepAwake } from '@/platform/KeepAwake'
import { tradeScreenStyles } from '@/screens/legacy-exchange/components/tradeScreenStyles'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import CoinsLoading from '../../streamline/components/CoinsLoading'
import { listStyles } from '../../streamline/components/listStyles'
import { actionFetchCoinsV1 } from '../state/convertActions'
import { convertCoinsDataSelector } from '../state/convertSelectors'
import ConvertSteps from './ConvertSteps'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Convert: { fetchCoinsV1?: () => void }
  }
}

/** The dialog has faded by then. */
const LEAVE_AFTER = 500

const ConvertScreen = () => {
  const dispatch = useAppDispatch()
  const { goBack, backTo } = useNavigation()
  const fetchCoinsV1 = useParam('Convert', 'fetchCoinsV1')
  const { isFetching, isConverting, isConverted, isError, hasLoadFailed } = useAppSelector(convertCoinsDataSelector)
  const [isDismissed, setDismissed] = useState(false)

  // Opened by a push message: only the list loads the coins.
  const needsList = useRef(isFetching && typeof fetchCoinsV1 !== 'function').current
  // The ref keeps the answer of the first render, so a later change of `isFetching`, as on a
  // retry, doesn't send the user away.
  useEffect(() => {
    if (needsList) backTo(routeNames.ConvertTokenList)
  }, [backTo, needsList])

  // Refuses to leave during a run. After a finished run, even one with failures, it calls the
  // route's callback before going back; without a callback it simply goes back.
  const onGoBack = () => {
    if (isConverting) return Toast.showInfo(MESSAGES.CONVERT_PROCESS)
    if (isConverted && typeof fetchCoinsV1 === 'function') fetchCoinsV1()
    goBack()
  }

  const leaving = useRef<ReturnType<typeof setTimeout> | undefined>(undefined)
  // Clears the pending timer on unmount, or it could go back once more from whatever screen is
  // then open.
  useEffect(() => () => clearTimeout(leaving.current), [])
  const closeSuccessDialog = () => {
    setDismissed(true)
    // `??=` keeps the first timer, so a second press during the half second doesn't lead to going
    // back twice.
    leaving.current ??= setTimeout(onGoBack, LEAVE_AFTER)
  }

  return (
    <>
      <KeepAwake />
      <Header title="Convert Coins" onGoBack={onGoBack} />
      <View borderTop style={listStyles.sheet}>
        {isFetching ? (
          <CoinsLoading hasFailed={hasLoadFailed} onRetry={() => void dispatch(actionFetchCoinsV1())} />
        ) : (
          <ConvertSteps />
        )}
      </View>
      <SuccessModal
        visible={isConverted && !isConverting && !isError && !isDismissed}
        title="Convert successfully"
        extraInfo="Convert successfully. Your balance will update in a couple of minutes"
        buttonTitle="OK"
        buttonStyle={tradeScreenStyles.buttonBlack}
        closeSuccessDialog={closeSuccessDialog}
      />
    </>
  )
}

export default withLayout_2(ConvertScreen)
