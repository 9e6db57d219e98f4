import { originOf } from '@/platform/originOf'
import { CONSTANTSDK } from '@/services/web-app-sdk/vocabulary'
import { BridgeFieldValidator } from '../models/BridgeFieldValidator'
import { readSendRequest, type SendRequest } from '../models/sendRequest'

const { COMMANDS } = CONSTANTSDK

interface CommandHandlers {
  onRequestSendTx: (request: SendRequest) => void
  onSdkSelectPrivacyById: (tokenId: string) => void
  onSdkSetSupportListTokenById: (tokenIds: string[]) => void
  onRequestScan: () => void
}

/** Checks a page's message and hands it to its command's handler. Throws when it is malformed. */
export const handlePageMessage = (message: string, handlers: CommandHandlers): void => {
  new BridgeFieldValidator('onWebViewData payload', message).required().string()
  const [command, data] = message.split('|', 2)
  if (!data) return
  const payload = (JSON.parse(data) ?? {}) as Record<string, unknown>

  switch (command) {
    case COMMANDS.SEND_TX:
      return handlers.onRequestSendTx(readSendRequest(payload))
    case COMMANDS.SELECT_PRIVACY_TOKEN_BY_ID: {
      const { tokenID } = payload
      new BridgeFieldValidator('onSdkSelectPrivacyById tokenID', tokenID).required().string()
      return handlers.onSdkSelectPrivacyById(tokenID as string)
    }
    case COMMANDS.SET_LIST_SUPPORT_TOKEN_BY_ID: {
      const { tokenIds } = payload
      new BridgeFieldValidator('onSdkSetSupportListTokenById tokenIds', tokenIds).required().array()
      return handlers.onSdkSetSupportListTokenById((tokenIds as unknown[]).filter(id => typeof id === 'string'))
    }
    case COMMANDS.REQUEST_OPEN_CAMERA_QR_CODE:
      return handlers.onRequestScan()
  }
}

/** What the user must know when a request may not come from the site that was opened: links and redirects lead on. */
export const noteOnAsker = (opened: string, asker: string): string | undefined => {
  const origin = originOf(asker)
  if (!origin) return 'Asked by a page whose address is unknown'
  return origin === originOf(opened) ? undefined : `Asked by another site: ${origin}`
}
