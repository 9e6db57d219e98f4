/** Where a failure comes from: an API service's reply, the app itself, or the chain library. */
export const TYPES = {
  API_ERROR: 'API_ERROR',
  KNOWN_ERROR: 'KNOWN_ERROR',
  WEB_JS_ERROR: 'WEB_JS_ERROR',
} as const

export type ErrorType = keyof typeof TYPES

/** The text form of a failure's code, such as "KNOWN_ERROR(-9)". */
export const genCode = (type: ErrorType, number: number | string): string => `${type}(${number})`

/** Makes the code strings of one table and refuses a number that the table already has. */
export const codeCreator = (type: ErrorType) => {
  const issued = new Set<number>()
  return (number: number): string => {
    if (issued.has(number)) throw new Error(`Code ${number} is existed!`)
    issued.add(number)
    return genCode(type, number)
  }
}

/** A failure's number and, where the user may see it, its text. */
export type Entry = readonly [number: number, message?: string]

export const codesOf = <Key extends string>(type: ErrorType, entries: Record<Key, Entry>): Record<Key, string> => {
  const create = codeCreator(type)
  const codes = {} as Record<Key, string>
  for (const key in entries) codes[key] = create(entries[key][0])
  return codes
}

export const messagesOf = (type: ErrorType, entries: Record<string, Entry>): Record<string, string> => {
  const messages: Record<string, string> = {}
  for (const [number, message] of Object.values(entries)) {
    if (message !== undefined) messages[genCode(type, number)] = message
  }
  return messages
}
