import { isKeyOrPhrase } from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { MESSAGES } from '@/constants/messages'
import { hasWrongCheckSum } from '@/utils/text/hasWrongCheckSum'

/**
 * What is wrong with an address on another chain, as far as the phone can tell; to be asked before any service is.
 * `currencyType` is that of the coin which goes there.
 */
export const addressFault = (text: string, currencyType?: number): string | undefined => {
  if (isKeyOrPhrase(text)) return MESSAGES.KEY_OR_PHRASE
  // Its addresses may look the same, but their capitals follow another rule.
  if (currencyType === CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE.ZIL) return undefined
  return hasWrongCheckSum(text) ? 'This address is mistyped. Please copy it again.' : undefined
}
