import { formatUtils } from '@/utils/numbers/formatUtils'

/**
 * A change over 24 hours as rows show it: "+2.5%", with its direction; nothing for a coin that didn't move.
 * The service writes it with a decimal point, whatever the user's own number form is.
 */
export const readPriceChange = (change?: string | number | null): { isNegative: boolean; text: string } | undefined => {
  const text = String(change ?? '')
  const isNegative = text.startsWith('-')
  const size = Number(isNegative ? text.slice(1) : text) || 0
  return size ? { isNegative, text: `${isNegative ? '-' : '+'}${formatUtils.amountVer2(size, 0)}%` } : undefined
}
