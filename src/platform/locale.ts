import { getLocales } from 'expo-localization'

export interface NumberSeparators {
  decimal: string
  group: string
}

/** The separators that the phone's region writes numbers with. */
export const numberSeparators = (): NumberSeparators => {
  const [locale] = getLocales()
  return { decimal: locale?.decimalSeparator || '.', group: locale?.digitGroupingSeparator ?? ',' }
}
