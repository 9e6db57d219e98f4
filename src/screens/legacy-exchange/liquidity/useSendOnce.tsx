/*
 * Runs a screen's request behind the payment guard, at most once per mount. A press takes `stage`
 * from open to sending to over, and nothing sets it back; the loading window and the disabled flag
 * follow from it. A failure ends in a message and a toast, a success in `onSuccess`.
 */
import { useRef, useState } from 'react'
import { useError } from '@/components/form/useError'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { ExHandler } from '@/errors/ExHandler'
import ActionLoadingModal from '@/screens/exchange/components/ActionLoadingModal'
import { sleep } from '@/utils/async/wait'
import type { Send } from '../state/liquidity/liquidityRequests'

/** The loading window has to be gone before the dialog shows. */
const FADE_TIME = 500

export interface SendProps {
  onConfirmPress: () => void
  error: ReturnType<typeof useError>
  loading: boolean
  disabled: boolean
}

/** A screen sends one request. However that ends, another takes the screen to be opened anew. */
export const useSendOnce = (send: Send | undefined, onSuccess: () => void) => {
  const { guard } = usePayGuard()
  // A ref changes at once, whereas a second press before the next render would still see the old
  // `stage`.
  const hasTried = useRef(false)
  const [stage, setStage] = useState<'open' | 'sending' | 'over'>('open')
  const [message, setMessage] = useState('')

  const onConfirmPress = () =>
    void guard(async () => {
      if (!send || hasTried.current) return
      hasTried.current = true
      setStage('sending')
      try {
        await send()
      } catch (error) {
        const handler = new ExHandler(error)
        setMessage(handler.getMessage((error as Error | undefined)?.message))
        handler.showErrorToast()
        // The `finally` block still runs, but the success call below is skipped.
        return
      } finally {
        setStage('over')
      }
      await sleep(FADE_TIME)
      onSuccess()
    })

  const loading = stage === 'sending'
  return {
    onConfirmPress,
    error: useError(message),
    loading,
    disabled: !send || stage !== 'open',
    beside: <ActionLoadingModal open={loading} />,
  }
}
