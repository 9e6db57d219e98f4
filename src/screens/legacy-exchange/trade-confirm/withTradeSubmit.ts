import { useEffect, useRef, useState, type ReactElement } from 'react'
import { isMaybeSent } from 'chain-sdk'
import { useError } from '@/components/form/useError'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { ExHandler } from '@/errors/ExHandler'
import type { Failure } from '@/errors/Failure'
import { actionLogEvent } from '@/screens/settings/state/actionLogEvent'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { getPaymentAddress } from '@/services/wallet/accountRecord'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionSendTrade } from '../state/trade/sendTrade'
import type { Preview } from './withTradeConfirmParams'
import type { TradeSuccessProps } from './withTradeSuccess'

export interface TradeSubmitProps {
  trading: boolean
  canTrade: boolean
  onTrade: () => Promise<void>
  error: string | ReactElement
}

const OTHER_ACCOUNT = 'This order was made for another account. Please go back and make it again.'

/** A preview sends once. After a success or a failure the way leads back to the form. */
export const withTradeSubmit = screenWrapper(
  ({ order, showSuccess, onTradeSuccess: reloadForm }: Preview & TradeSuccessProps): TradeSubmitProps => {
    const dispatch = useAppDispatch()
    const { guard, isPaying } = usePayGuard()
    const [failure, setFailure] = useState('')
    const [isSent, setSent] = useState(false)
    // The states above reach the button only with the next draw.
    const hasEnded = useRef(false)

    // "May have been sent" points to the history, which the form loads. Not at once: the network has just failed.
    const onLeave = useRef<() => void>(undefined)
    useEffect(() => () => onLeave.current?.(), [])

    // A tapped notification can choose another account while the order is shown.
    const address = useAppSelector(state => getPaymentAddress(defaultAccountSelector(state)))
    const [owner] = useState(address)
    const message = failure || (address === owner || isPaying || isSent ? '' : OTHER_ACCOUNT)
    const canTrade = !!order && !message && !isSent

    const onTrade = () =>
      guard(async () => {
        if (!canTrade || hasEnded.current) return
        try {
          if (!(await dispatch(actionSendTrade(order)))) return
          setSent(true)
          showSuccess(true)
        } catch (error) {
          const { message: reason, code } = (error ?? {}) as Failure
          if (error)
            dispatch(actionLogEvent({ desc: `Trade has error: ${reason || String(error)} with Code: ${code}` }))
          setFailure(new ExHandler(error).getMessage(reason || MESSAGES.TRADE_ERROR))
          if (isMaybeSent(error)) onLeave.current = reloadForm
        }
        hasEnded.current = true
      })

    return { trading: isPaying, canTrade, onTrade, error: useError(message) }
  },
)
