/*
 * Takes the refund or retry of a lone half from the press to the way back to the list. On success
 * the stage runs from 'open' through 'sending', 'sent' and 'dialog' to 'sent' again; a refusal
 * returns it to 'open'. The screen hands a thunk to send and has to call closeDialog when the
 * dialog is dismissed, because after a success only that reloads the histories and navigates.
 */
import { useEffect, useRef, useState } from 'react'
import { isMaybeSent } from 'chain-sdk'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { sleep } from '@/utils/async/wait'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, type Thunk } from '@/utils/store/state'
import { actionGetHistories } from '../state/liquidity-history/liquidityHistoryActions'

/** One window has to be gone before the next thing shows. */
const FADE_TIME = 500

type Stage = 'open' | 'sending' | 'sent' | 'dialog'

/** Sends the one request that settles a lone half. Once it has left, or may have, the screen sends no other. */
export const useRefundRetry = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { guard } = usePayGuard()
  const [stage, setStage] = useState<Stage>('open')
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Without this, a screen left within the delay would still navigate afterwards.
  useEffect(() => () => clearTimeout(leaving.current), [])

  const reload = () => {
    void dispatch(actionGetHistories())
    void dispatch(actionSetNFTTokenData())
  }

  const send = (request: Thunk<Promise<void>>) =>
    void guard(async () => {
      setStage('sending')
      try {
        await dispatch(request)
      } catch (error) {
        new ExHandler(error).showErrorToast()
        setStage(isMaybeSent(error) ? 'sent' : 'open')
        if (isMaybeSent(error)) reload()
        return
      }
      setStage('sent')
      await sleep(FADE_TIME)
      setStage('dialog')
    })

  const closeDialog = () => {
    setStage('sent')
    reload()
    // A second close keeps the timer of the first, so the screen navigates once.
    leaving.current ??= setTimeout(() => navigate(routeNames.LiquidityHistories), FADE_TIME)
  }

  return {
    send,
    closeDialog,
    isOffered: stage === 'open' || stage === 'sending',
    isSending: stage === 'sending',
    showsDialog: stage === 'dialog',
  }
}
