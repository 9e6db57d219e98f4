import { logEvent as sendEvent } from '@/platform/analytics'
import { device } from '@/platform/device'
import { getPushToken } from '@/platform/push'
import { uuid } from '@/platform/random'
import { excuteWithTimeout } from '@/utils/async/wait'

/** In seconds. Without internet iOS never answers, and opening the wallet waits for the token. */
const PUSH_TOKEN_LIMIT = 2

export const analyticsService = {
  /** The phone's registration at the push service, or a new random one where that has none or is silent. */
  getToken: async (): Promise<string> => {
    try {
      return (await excuteWithTimeout(getPushToken(), PUSH_TOKEN_LIMIT)) || uuid()
    } catch {
      return uuid()
    }
  },

  /** Records an event of the app's use. Never fails towards its caller. */
  logEvent: async (name: string, parameters: Record<string, unknown> = {}): Promise<void> => {
    if (!name) return
    try {
      await sendEvent(name, { deviceId: await device.uniqueId(), ...parameters })
    } catch (error) {
      console.debug('Event not logged', name, error)
    }
  },
}
