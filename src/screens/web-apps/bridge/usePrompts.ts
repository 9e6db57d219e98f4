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
export const usePrompts = (sendOutcome: (outcome: SendOutcome) => void) => {
  const [modalData, setModalData] = useState<ShownRequest>()
  const [openQrScanner, setOpenQrScanner] = useState(false)
  const quietUntil = useRef(0)

  const beginQuiet = () => (quietUntil.current = Date.now() + QUIET_FOR)
  const isQuiet = () => Date.now() < quietUntil.current

  const end = (request: ShownRequest, outcome: SendOutcome) => {
    // A send that ends late leaves a newer request on show.
    setModalData(shown => (shown === request ? undefined : shown))
    try {
      sendOutcome(outcome)
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

  const cancel = (request: ShownRequest) => {
    beginQuiet()
    setModalData(undefined)
    end(request, { pendingTxId: request.pendingTxId, error: ERRORSDK.user_cancel_send_tx })
  }

  return {
    modalData,
    openQrScanner,
    showRequest: (request: ShownRequest) => {
      if (isQuiet()) return cancel(request)
      setOpenQrScanner(false)
      setModalData(request)
    },
    callbacksOf: (request: ShownRequest) => ({
      onCancel: () => cancel(request),
      onSendSuccess: (data: TxResult) => end(request, { pendingTxId: request.pendingTxId, data }),
      onSendFailed: (failure: unknown) => {
        const error = ERRORSDK.createError(ERRORSDK.ERROR_CODE.SEND_TX_ERROR, (failure as Error | null)?.message ?? '')
        end(request, { pendingTxId: request.pendingTxId, error })
      },
    }),
    showScanner: () => {
      if (isQuiet()) return void beginQuiet()
      setOpenQrScanner(true)
      setTimeout(() => setOpenQrScanner(false), SCANNER_OPEN_FOR)
    },
    closeScanner: () => setOpenQrScanner(false),
    refuseScanner: () => {
      beginQuiet()
      setOpenQrScanner(false)
    },
    dropAll: () => {
      setModalData(undefined)
      setOpenQrScanner(false)
    },
  }
}
