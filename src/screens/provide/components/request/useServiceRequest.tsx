import { useEffect, useRef, useState, type ReactElement } from 'react'
import { useError } from '@/components/form/useError'
import ProgressTxModal from '@/components/modals/ProgressTxModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import type { Outcome } from '../../state/outcome'
import { useCaptcha } from '../captcha/useCaptcha'

const SPINNER_TIME = 500

export interface RequestProps {
  error: string | ReactElement
  /** The button is off: no token has come yet, or nothing more may be sent from this screen. */
  disable: boolean
  onConfirm: () => void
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
  const [outcome, setOutcome] = useState<Outcome>()
  const [refreshing, setRefreshing] = useState(false)
  const isOver = useRef(false)

  useEffect(() => {
    if (!refreshing) return undefined
    const timer = setTimeout(() => setRefreshing(false), SPINNER_TIME)
    return () => clearTimeout(timer)
  }, [refreshing])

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

  const clearFailure = () => setOutcome(last => (last?.isFinal ? last : undefined))

  return {
    error: useError(outcome?.message),
    disable: disable || !!outcome?.isFinal,
    onConfirm: () => void confirm(),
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
