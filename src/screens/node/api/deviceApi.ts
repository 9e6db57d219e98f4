/*
 * Speaks plain HTTP to a node device, at its hotspot or at a LAN address that the caller supplies.
 * All requests pass through getURL without the vendor's token. For a read, getURL turns a status
 * other than 200 into a reply with status 0 but rejects when the connection fails, so callers of
 * the hotspot methods meet both forms.
 */
import isEmpty from 'lodash/isEmpty'
import { lanUrl } from '@/platform/lan'
import { nodeDevice } from '@/settings'
import { excuteWithTimeout } from '@/utils/async/wait'
import { isPrivateAddress } from '../models/lanAddress'
import { keepOutOfLogs } from '../models/logFilter'
import { getURL, METHOD } from './getURL'

export const hotspotUrl = (): string => lanUrl(nodeDevice.hotspotAddress, nodeDevice.httpPort)

/** A node device's own HTTP server. */
export const deviceApi = {
  /** Over the device's hotspot. */
  updateValidatorKey: async (qrcode: string, validatorKey: string): Promise<true> => {
    keepOutOfLogs(validatorKey)
    const reply = await getURL(METHOD.GET, `${hotspotUrl()}/update-key`, { qrcode, validatorKey })
    // A reply of HTTP 500 arrives here as status 0 and so throws too.
    if (reply?.status !== 1) throw new Error('Send validator key failed')
    return true
  },

  /** Null when nobody answers. */
  pingHotspot: (): Promise<boolean | null> =>
    excuteWithTimeout(getURL(METHOD.GET, hotspotUrl()), 3).then(
      reply => !isEmpty(reply),
      () => null,
    ),

  /** Over the home network, and nowhere else. */
  sendValidatorKey: async (address: string, { type, data }: { type: string; data?: Record<string, unknown> }) => {
    if (!data || isEmpty(data)) return null
    if (!isPrivateAddress(address)) throw new Error('The Node is not on a local network.')
    const { action, chain, product_id, validatorKey } = data
    // Copies four named fields, so whatever else the command's data holds stays on the phone.
    const body = { type, source: '_PHONE', data: { action, chain, product_id, validatorKey }, protocal: 'firebase' }
    return getURL(METHOD.POST, `${lanUrl(address, nodeDevice.httpPort)}/init-node`, body, false, false)
  },
}
