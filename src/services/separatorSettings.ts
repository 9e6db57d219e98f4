import {
  applyDecimalSeparator,
  getDecimalSeparator,
  getGroupSeparator,
  type Separator,
} from '@/utils/numbers/separators'
import { chunkedStorage } from './chunkedStorage'

/** The same on every network: the settings are read before the network's own keys are known. */
export const DECIMAL_SEPARATOR_KEY = '$decimal_separator'

/** Part of the start routine, so that the first amount on screen has the user's separators. Never fails. */
export const loadSeparators = async (): Promise<void> => {
  try {
    const stored = await chunkedStorage.getItem(DECIMAL_SEPARATOR_KEY)
    if (stored) applyDecimalSeparator(stored === ',' ? ',' : '.')
    else await chunkedStorage.setItem(DECIMAL_SEPARATOR_KEY, getDecimalSeparator())
  } catch (error) {
    // The default holds for this run; what is stored stays for the next.
    console.debug('DECIMAL SEPARATOR', error)
  }
}

/** In force at once. Who restarts the app afterwards waits for the result, which is the write. */
const setDecimalSeparator = (separator: Separator): Promise<void> => {
  if (separator === getDecimalSeparator()) return Promise.resolve()
  applyDecimalSeparator(separator)
  const written = chunkedStorage.setItem(DECIMAL_SEPARATOR_KEY, separator)
  written.catch(() => {}) // callers needn't wait
  return written
}

export const separatorSettings = { getDecimalSeparator, getGroupSeparator, setDecimalSeparator }
