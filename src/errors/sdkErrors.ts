import { MESSAGES } from '@/constants/messages'
import { genCode, type Entry } from './codeString'

/** Failures that the chain library reports. */
export const sdkErrors = {
  web_js_import_invalid_key_2: [-2, 'Please try again with a valid private key.'],
  web_js_not_enough_coin: [-5, MESSAGES.INSUFFICIENT_BALANCE],
  web_js_import_existed_account: [
    -2001,
    'Please ensure this private key is valid, and has not already been imported to this device.',
  ],
  web_js_import_invalid_key: [-2005, 'Please ensure this private key is valid.'],
  web_js_can_not_created_tx: [-3002, 'Something’s not quite right. Please try again later!'],
  web_js_can_not_send_main_crypto: [
    -3006,
    'Please consolidate UTXOs for this keychain in your Settings tab, then try again.',
  ],
  web_js_token_balance_is_zero: [-4007, MESSAGES.INSUFFICIENT_BALANCE],
} satisfies Record<string, Entry>

/** A transaction may have been sent. The library's own sentence is shown: any other text could invite paying twice. */
export const MAYBE_SENT = genCode('WEB_JS_ERROR', -3010)

/** Texts that occur in the stack trace of its errors. */
export const STACK_TRACE = {
  REPLACEMENT: 'Replacement or Cancel Tx Error',
  NOT_ENOUGH_COIN: 'Not enough coin',
} as const

/** Nobody answered; the library's own sentence says who was silent. */
export const NO_ANSWER = genCode('WEB_JS_ERROR', -9002)
