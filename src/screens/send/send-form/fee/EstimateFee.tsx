import debounce from 'lodash/debounce'
import { useEffect, useMemo, useRef, useState } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { ExHandler } from '@/errors/ExHandler'
import { useKeyboard } from '@/utils/device/useKeyboard'
import { useAppDispatch } from '@/utils/store/state'
import { actionFetchFee, type FeeInputs } from '../../state/fee/feeStep'
import { styledForm } from '../styledForm'
import EstimateFeeInput from './EstimateFeeInput'

interface EstimateFeeProps extends FeeInputs {
  isExternalAddress: boolean
  isPortalToken: boolean
  isSending: boolean
}

const FETCH_AFTER = 1500

/** Runs the fee step once the inputs have rested. After a failure it gives a function that runs it again. */
const useFeeStep = (props: EstimateFeeProps): (() => void) | undefined => {
  const dispatch = useAppDispatch()
  const [isKeyboardShown] = useKeyboard()
  const [hasFailed, setFailed] = useState(false)
  const latest = useRef(props)
  useEffect(() => {
    latest.current = props
  })

  const fetchSoon = useMemo(
    () =>
      debounce(() => {
        const { isExternalAddress, isPortalToken, isSending, ...inputs } = latest.current
        setFailed(false)
        // A payment under way keeps the quote that it pays.
        if (isSending || !inputs.amount || !inputs.address || (isExternalAddress && isPortalToken)) return
        dispatch(actionFetchFee({ ...inputs, screen: isExternalAddress ? 'UnShield' : 'Send' })).catch(error => {
          setFailed(true)
          new ExHandler(error).showErrorToast()
        })
      }, FETCH_AFTER),
    [dispatch],
  )

  const { amount, address, memo, isExternalAddress, childSelectedPrivacy, isSending } = props
  const network = childSelectedPrivacy?.currencyType
  // A refused payment has used its quote up, and needs a new one.
  useEffect(() => fetchSoon(), [address, amount, fetchSoon, isExternalAddress, isSending, memo, network])
  useEffect(() => {
    if (!isKeyboardShown) fetchSoon()
  }, [fetchSoon, isKeyboardShown])
  // After the form has closed, the step would take these inputs for the next coin's.
  useEffect(() => () => fetchSoon.cancel(), [fetchSoon])

  if (!hasFailed) return undefined
  return () => {
    fetchSoon()
    fetchSoon.flush()
  }
}

export const enhanceEstimateFee = (Input: typeof EstimateFeeInput) =>
  function WithFeeStep(props: EstimateFeeProps) {
    const retry = useFeeStep(props)
    return (
      <HocWrapper>
        <Input />
        {retry && (
          <TouchableOpacity accessibilityRole="button" hitSlop={10} onPress={retry}>
            <Text style={styledForm.hint}>
              The fee could not be calculated. <Text style={[styledForm.hint, styledForm.link]}>Try again</Text>
            </Text>
          </TouchableOpacity>
        )}
      </HocWrapper>
    )
  }

/** The "Fee" line of the send form. */
const EstimateFee = enhanceEstimateFee(EstimateFeeInput)

export default EstimateFee
