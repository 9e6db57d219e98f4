import { logEvent as sendEvent } from '@/platform/analytics'
import { device } from '@/platform/device'
import { getPushToken } from '@/platform/push'
import { uuid } from '@/platform/random'

export const analyticsService = {
  /** The phone's registration at the push service, or a new random one where that has none. */
  getToken: async (): Promise<string> => {
    try {
      return (await getPushToken()) || uuid()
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
