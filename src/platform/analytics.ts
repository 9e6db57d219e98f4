import { collectors } from '@/settings'
import { startConfig } from '@/startConfig'
import { http } from './http'

/** Records an event of the app's use. Rejects when the collector can't be reached. */
export const logEvent = async (name: string, parameters: Record<string, unknown>): Promise<void> => {
  const collector = startConfig.isMainnet ? collectors.production : collectors.staging
  await http.post(`${collector}/events`, { name, parameters })
}
