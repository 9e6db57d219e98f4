import { getFunctionConfigs, type FunctionConfig } from '@/services/functionConfigs'
import { showInfo } from '@/services/toast'

/** The server's switch for a feature. A feature that it doesn't list, or can't be asked about, is on. */
export const handleGetFunctionConfigs = async (feature: string): Promise<Partial<FunctionConfig>> => {
  try {
    return (await getFunctionConfigs()).find(({ name }) => name === feature) ?? {}
  } catch (error) {
    console.debug('CAN NOT GET FEATURE', feature, error)
    return {}
  }
}

/** Time to read a message, in ms: a second for 15 characters, two at least. */
export const getDurationShowMessage = (message = ''): number => Math.max(2000, 1000 * Math.floor(message.length / 15))

/** Says why a feature is off. */
export const showFeatureMessage = (message = ''): void =>
  showInfo(message, { duration: getDurationShowMessage(message) })
