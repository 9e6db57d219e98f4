import { useRef, useState } from 'react'
import { isMaybeSent } from 'chain-sdk'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { showDoubt } from '@/errors/doubtToast'
import { ExHandler } from '@/errors/ExHandler'
import { showInfo } from '@/services/toast'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'

/** The press that stakes or unstakes. Once the request is out, or may be, the button stays off and the list opens. */
export const useStakePress = (send: () => Promise<unknown>, success: string) => {
  const { navigate } = useNavigation()
  const { guard, isPaying } = usePayGuard()
  const isOut = useRef(false)
  const [isDone, setDone] = useState(false)

  // Only from the front: the answer may come when the user has long been elsewhere.
  useFocus(() => {
    if (isDone) navigate('Node', { refresh: Date.now() })
  }, isDone)

  const onPress = () =>
    void guard(async () => {
      if (isOut.current) return
      try {
        await send()
        showInfo(success)
      } catch (error) {
        if (!isMaybeSent(error)) return void new ExHandler(error).showErrorToast(true)
        showDoubt(error)
      }
      isOut.current = true
      setDone(true)
    })

  return { onPress, isBusy: isPaying || isDone }
}
