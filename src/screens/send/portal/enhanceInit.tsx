/*
 * Holds the unshield form back until the portal's terms and the coin's balance are there, then
 * feeds it. usePortalTerms fetches the terms and tracks loading, ready or failed, while
 * useReceivedAmount derives the estimate from the typed amount and the fee in those terms.
 * enhanceInit joins both into portalData and copies the address and amount from the route into the
 * fields. Until then the user sees a loading sheet, or a retry notice after a failure.
 */
import { useEffect, useEffectEvent, useRef, useState, type ComponentType } from 'react'
import { ACCOUNT_CONSTANT } from 'chain-sdk'
import { selectFieldValue, selectIsFormSubmitting } from '@/components/form/state/formSelectors'
import LoadingSheet from '@/components/layout/LoadingSheet'
import { useCanPayFee } from '@/screens/coins/components/useCanPayFee'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { actionLogEvent } from '@/screens/settings/state/actionLogEvent'
import { defaultAccountBalanceSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useFocus, useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { useBalanceWait } from '../components/useBalanceWait'
import { useChangeField } from '../components/useChangeField'
import { toBaseUnits } from '../models/amounts'
import type { PortalData } from '../models/portal'
import { actionFetchPortalTerms, type PortalTerms } from '../state/portalUnshield'
import { formName, type InitProps } from './portalForm'
import PortalRetry from './PortalRetry'

const LOADING = 0
const READY = 1
const FAILED = 2

/**
 * Milliseconds by which the amount follows the address when the handed-over values are filled in.
 */
const AMOUNT_AFTER = 50

/**
 * Ready without terms is a possible answer, and the caller then leaves for the Send form. Without
 * a tokenId nothing is fetched and the status stays at loading. A changed tokenId starts a new
 * fetch but does not reset the status; the key that the screen sets remounts the form for another
 * coin, so the state starts afresh there.
 */
const usePortalTerms = (tokenId: string | undefined) => {
  const dispatch = useAppDispatch()
  const [attempt, setAttempt] = useState(0)
  const [answer, setAnswer] = useState<{ initStatus: number; terms?: PortalTerms }>({ initStatus: LOADING })

  useEffect(() => {
    if (!tokenId) return
    // Each run of the effect has its own flag. An answer that arrives after the form is gone, or
    // after a newer fetch has begun, is dropped and cannot overwrite the newer state.
    let isWanted = true
    dispatch(actionFetchPortalTerms(tokenId)).then(
      terms => isWanted && setAnswer({ initStatus: READY, terms }),
      () => isWanted && setAnswer({ initStatus: FAILED }),
    )
    return () => {
      isWanted = false
    }
  }, [attempt, dispatch, tokenId])

  // Going back to loading replaces the retry notice with the sheet at once. The raised attempt is
  // a dependency of the effect, and that is what starts the new fetch.
  const retry = () => {
    setAnswer({ initStatus: LOADING })
    setAttempt(attempt + 1)
  }
  return { ...answer, retry }
}

/** What should reach the outside address. An emptied field leaves the last estimate. */
const useReceivedAmount = (amount: string, initStatus: number, avgUnshieldFee: number, decimals?: number) => {
  const dispatch = useAppDispatch()
  const [received, setReceived] = useState(0)
  useEffect(() => {
    const log = (desc: object) => dispatch(actionLogEvent({ desc }))
    if (initStatus !== READY || !amount) return log({ msg: 'Not Calling getReceivedAmount', initStatus, amount })
    log({ msg: 'Calling getReceivedAmount', initStatus, amount })
    // This value goes to the log alone; the estimate below is worked out in base units.
    const amountToNumber = Math.max(0, convertUtils.toNumber(amount, true))
    const originalAmount = Math.max(0, toBaseUnits(amount, decimals))
    // With 8 decimals, 0.001 is 100000 base units. A fee of 30000 leaves 70000, while a fee of
    // 120000 gives 0 and not a negative amount.
    const receivedAmount = Math.max(0, originalAmount - avgUnshieldFee)
    log({ avgUnshieldFee, amount, amountToNumber, originalAmount, receivedAmount })
    setReceived(receivedAmount)
  }, [amount, avgUnshieldFee, decimals, dispatch, initStatus])
  return received
}

/** Shows the form once the portal's terms and the balance are known, and fills in what the Send form handed over. */
export const enhanceInit = (Form: ComponentType<InitProps>) => {
  const FormWithTerms = () => {
    const navigation = useNavigation()
    const given = { toAddress: useParam('UnshieldPortal', 'toAddress'), amount: useParam('UnshieldPortal', 'amount') }
    const coin = useAppSelector(selectedPrivacy)
    const balanceQIV = useAppSelector(defaultAccountBalanceSelector)
    const amount = useAppSelector(state => selectFieldValue(state, formName, 'amount') ?? '')
    const toAddress = useAppSelector(state => selectFieldValue(state, formName, 'toAddress') ?? '')
    // A payment under way keeps its form, and with it the progress modal.
    const isPaying = useAppSelector(state => selectIsFormSubmitting(state, formName))
    const isWaitingForBalance = useBalanceWait(coin) && !isPaying
    const onChangeField = useChangeField(formName)
    const { initStatus, terms, retry } = usePortalTerms(coin.tokenId)
    const avgUnshieldFee = terms?.avgUnshieldFee ?? 0
    const receivedAmount = useReceivedAmount(amount, initStatus, avgUnshieldFee, coin.shadeDecimals)
    const isShown = !!terms && !isWaitingForBalance
    // Has a balance that is too small read anew; the field's rule follows it.
    useCanPayFee(ACCOUNT_CONSTANT.MAX_FEE_PER_TX)

    // A push message can open this route for any coin, also over a form that was filled for another.
    useFocus(
      isElsewhere => {
        // Replaces the route, so that going back does not lead here again.
        if (isElsewhere) navigation.replace('Send')
      },
      initStatus === READY && !terms,
    )

    // Once only: a form that comes back after a payment must not offer that payment again.
    const isFilled = useRef(false)
    // An effect event sees the current route values without being a dependency, so the effect
    // below runs again only when isShown changes. Values that are missing or empty are skipped.
    const fill = useEffectEvent((field: keyof typeof given) => given[field] && onChangeField(given[field], field))
    useEffect(() => {
      // The mark is set inside the timer and not before it. If the form is hidden within those 50
      // ms, the cleanup cancels the timer and the next showing fills in both fields; once the
      // amount has gone in, neither is filled again.
      if (!isShown || isFilled.current) return
      fill('toAddress')
      const timer = setTimeout(() => {
        isFilled.current = true
        fill('amount')
      }, AMOUNT_AFTER)
      return () => clearTimeout(timer)
    }, [isShown])

    // Must come before the next check: a failed load has no terms, so the loading sheet would
    // otherwise hide the retry notice.
    if (initStatus === FAILED) return <PortalRetry onRetry={retry} />
    if (!isShown) return <LoadingSheet />
    // Units are mixed here. The minimum and maximum are human amounts, so a minimum of 50000 with
    // 8 decimals becomes 0.0005, while both fees and the received amount stay in base units.
    const portalData: PortalData = {
      minUnshieldAmount: convertUtils.toHumanAmount(terms.minimum, coin.shadeDecimals),
      maxUnshieldAmount: convertUtils.toHumanAmount(coin.amount, coin.shadeDecimals),
      avgUnshieldFee,
      qlnNetworkFee: ACCOUNT_CONSTANT.MAX_FEE_PER_TX,
      receivedAmount,
    }
    return <Form {...{ coin, portalData, balanceQIV, onChangeField, amount, toAddress }} />
  }
  return FormWithTerms
}
