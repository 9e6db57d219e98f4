import { apiErrors } from './apiErrors'
import { codesOf, messagesOf } from './codeString'
import { knownErrors } from './knownErrors'
import { sdkErrors } from './sdkErrors'

/** Every failure's code string by its key. */
export const ErrorCode = {
  ...codesOf('KNOWN_ERROR', knownErrors),
  ...codesOf('API_ERROR', apiErrors),
  ...codesOf('WEB_JS_ERROR', sdkErrors),
}

/** What the user reads, by code string. */
export const ERROR_MESSAGES: Readonly<Record<string, string | undefined>> = {
  ...messagesOf('KNOWN_ERROR', knownErrors),
  ...messagesOf('API_ERROR', apiErrors),
  ...messagesOf('WEB_JS_ERROR', sdkErrors),
}
