import { useRef, useState } from 'react'
import type { TxResult } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import type { SendOutcome } from '@/services/web-app-sdk/APPSDK'
import { ERRORSDK } from '@/services/web-app-sdk/vocabulary'
import type { ShownRequest } from './RequestSendTx'

const SCANNER_OPEN_FOR = 30_000
/** After a refusal a page must be still for so long. One that asked again at once would leave the user no way out. */
const QUIET_FOR = 1000

/** What a page may lay over the screen: a send request and the scanner. */
export const usePrompts = (sendOutcome: (outcome: SendOutcome, site?: string) => void) => {
  const [modalData, setModalData] = useState<ShownRequest>()
  /** The same, known before the next drawing. */
  const shown = useRef<ShownRequest>(undefined)
  /** The request that the user has confirmed, until its payment ends. */
  const paying = useRef<ShownRequest>(undefined)
  const [scanner, setScanner] = useState<{ site?: string }>()
  const refusedAt = useRef(0)
  const leftAt = useRef(0)

  const beginQuiet = () => (refusedAt.current = Date.now())
  const isQuiet = () => Math.abs(Date.now() - refusedAt.current) < QUIET_FOR

  const show = (request?: ShownRequest) => {
    shown.current = request
    setModalData(request)
  }

  const end = (request: ShownRequest, outcome: SendOutcome) => {
    if (paying.current === request) paying.current = undefined
    // A send that ends late leaves a newer request on show.
    if (shown.current === request) show(undefined)
    try {
      sendOutcome(outcome, request.site)
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

  const refuse = (request: ShownRequest) => {
    beginQuiet()
    end(request, { pendingTxId: request.pendingTxId, error: ERRORSDK.user_cancel_send_tx })
  }

  return {
    modalData,
    scanner,
    showRequest: (request: ShownRequest) => {
      if (isQuiet()) return refuse(request)
      setScanner(undefined)
      show(request)
    },
    callbacksOf: (request: ShownRequest) => ({
      onConfirm: () => void (paying.current = request),
      onCancel: () => {
        // A page that asks without a pause may have put another in its place since the last drawing.
        show(undefined)
        refuse(request)
      },
      onSendSuccess: (data: TxResult) => end(request, { pendingTxId: request.pendingTxId, data }),
      onSendFailed: (failure: unknown) => {
        const error = ERRORSDK.createError(ERRORSDK.ERROR_CODE.SEND_TX_ERROR, (failure as Error | null)?.message ?? '')
        end(request, { pendingTxId: request.pendingTxId, error })
      },
    }),
    showScanner: (site?: string) => {
      if (isQuiet()) return void beginQuiet()
      setScanner({ site })
      setTimeout(() => setScanner(undefined), SCANNER_OPEN_FOR)
    },
    closeScanner: () => setScanner(undefined),
    refuseScanner: () => {
      beginQuiet()
      setScanner(undefined)
    },
    /** What a page asked for ends with it. A payment that the user has confirmed stays on show until its own end. */
    leave: (isGone: (site: string | undefined) => boolean) => {
      setScanner(open => (open && isGone(open.site) ? undefined : open))
      const request = shown.current
      if (!request || request === paying.current || !isGone(request.site)) return
      // One that asks and loads anew without end would leave the user no way out either.
      if (Date.now() - leftAt.current < QUIET_FOR) beginQuiet()
      leftAt.current = Date.now()
      show(paying.current)
    },
  }
}
