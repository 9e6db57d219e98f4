import { device } from '@/platform/device'

const replacceAll = (text: string, search: string, replacement: string): string => text.split(search).join(replacement)

// Only where the engine has none: libraries rely on patterns and functions, which this one doesn't take.
if (!('replaceAll' in String.prototype)) {
  Object.defineProperty(String.prototype, 'replaceAll', {
    configurable: true,
    writable: true,
    value(this: string, search: string, replacement: string) {
      return replacceAll(this, search, replacement)
    },
  })
}

/** On iOS a device's JSON arrives in quotes, with one more sign at its end. */
const unwrap = (text: string, keep: boolean): string => {
  if (device.os !== 'ios') return text
  if (keep) return replacceAll(text, '\\r\\n', '')
  return text.startsWith('"{') ? text.slice(1, -2) : text
}

/** Small helpers for texts and JSON. The two that log are silent. */
export const LogManager = {
  showFullLog: (_text?: string, _isShown?: boolean): void => {},
  log: (_text?: string): void => {},
  replacceAll,
  replaceAllSpaceUrl: (url: string): string => replacceAll(url.trim(), ' ', '%20'),

  /** Whatever is no JSON text comes back as it is. */
  parseJsonStringToJson: (value: unknown, keep = false): unknown => {
    if (typeof value !== 'string' || !value) return value
    try {
      return JSON.parse(unwrap(value, keep))
    } catch {
      return value
    }
  },

  /** An object that is met a second time is left out. */
  parseJsonObjectToJsonString: (value: unknown): string => {
    if (value == null) return ''
    const seen = new WeakSet<object>()
    try {
      return JSON.stringify(value, (_name, member: unknown) => {
        if (typeof member !== 'object' || !member) return member
        if (seen.has(member)) return undefined
        seen.add(member)
        return member
      })
    } catch (error) {
      return (error as Error).message
    }
  },

  convertObjectArrayToArray: (value?: object | null): object[] => {
    try {
      return Object.values(value ?? {}).map(member => ({ ...member }))
    } catch {
      return []
    }
  },
}
