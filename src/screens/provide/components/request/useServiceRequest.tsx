import { useEffect, useRef, useState, type ReactElement } from 'react'
import { useError } from '@/components/form/useError'
import ProgressTxModal from '@/components/modals/ProgressTxModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import type { Outcome } from '../../state/outcome'
import type { ProvisionOutcome } from '../../state/provision'
import { useCaptcha } from '../captcha/useCaptcha'

const SPINNER_TIME = 500
/** How long the button may be off for want of a first token before the user is told why. */
const QUIET_WAIT = 10_000
const NO_VERIFICATION = 'The verification is not loading. Please check your connection, or go back and try again.'

export interface RequestProps {
  error: string | ReactElement
  /** The button is off: no token has come yet, or nothing more may be sent from this screen. */
  disable: boolean
  onConfirm: () => void
  /** The request has failed, and no money has moved. */
  mayRetry: boolean
  /** Money has moved, or may have. */
  isSent: boolean
  refreshing: boolean
  /** The way out of a failure. */
  onRefresh: () => void
}

/** A screen's one request to the Provide service: its verification, its progress modal and its failure. */
export const useServiceRequest = (
  send: (freshToken: () => Promise<string>) => Promise<Outcome>,
  onSuccess: () => void,
) => {
  const { widget, freshToken, disable } = useCaptcha()
  const { guard, isPaying } = usePayGuard()
  const [outcome, setOutcome] = useState<ProvisionOutcome>()
  const [refreshing, setRefreshing] = useState(false)
  const [isLate, setLate] = useState(false)
  const isOver = useRef(false)

  useEffect(() => {
    if (!refreshing) return undefined
    const timer = setTimeout(() => setRefreshing(false), SPINNER_TIME)
    return () => clearTimeout(timer)
  }, [refreshing])

  useEffect(() => {
    if (!disable) return undefined
    const timer = setTimeout(setLate, QUIET_WAIT, true)
    return () => clearTimeout(timer)
  }, [disable])

  const confirm = async () => {
    if (disable || isOver.current) return
    let succeeded = false
    await guard(async () => {
      const result = await send(freshToken)
      isOver.current = result.isFinal
      succeeded = result.message === undefined
      setOutcome(result)
    })
    // Only now: iOS shows one modal at a time.
    if (succeeded) onSuccess()
  }

  const isSent = !!outcome && (outcome.isFinal || !!outcome.unreported)
  const clearFailure = () => setOutcome(last => (last?.isFinal ? last : undefined))

  return {
    error: useError(disable && isLate ? NO_VERIFICATION : outcome?.message),
    disable: disable || !!outcome?.isFinal,
    onConfirm: () => void confirm(),
    mayRetry: !!outcome && !isSent,
    isSent,
    refreshing,
    onRefresh: () => {
      if (disable || isPaying) return
      setRefreshing(true)
      clearFailure()
    },
    clearFailure,
    isPaying,
    /** The request may have been carried out. */
    isInDoubt: !!outcome?.isFinal && outcome.message !== undefined,
    beside: (
      <>
        {widget}
        <ProgressTxModal open={isPaying} />
      </>
    ),
  }
}
