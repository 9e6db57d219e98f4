import { collectors } from '@/settings'
import { http } from './http'

/** Records an event of the app's use. Rejects when the collector can't be reached. */
export const logEvent = async (name: string, parameters: Record<string, unknown>): Promise<void> => {
  await http.post(`${collectors.production}/events`, { name, parameters })
}
