import { device } from '@/platform/device'
import { deviceChannel } from '@/settings'
import { hashCode } from '@/utils/text/hashCode'

// The one filter for whatever the node features send to the remote log or offer for copying.

const SECRET_NAME = /token|password|wpa|key/i
/** A secret field in a text that only looks like JSON, such as one that was cut off. */
const SECRET_FIELD = /"[^"]*(?:token|password|wpa|key)[^"]*"\s*:\s*(?:"(?:\\.|[^"\\])*"?|[^,}\]]*),?/gi
/** Shorter texts are no keys or Wi-Fi passwords, and cutting them out would shred every line. */
const SHORTEST_SECRET = 5

const secrets = new Set<string>()

/** Names texts that no log may hold from now on: a Wi-Fi password, a validator key, a token. */
export const keepOutOfLogs = (...values: unknown[]): void => {
  for (const value of values) {
    if (typeof value !== 'string') continue
    // Devices get a Wi-Fi password in single quotes.
    const bare = value.replace(/^'(.*)'$/, '$1')
    if (bare.length < SHORTEST_SECRET) continue
    secrets.add(bare).add(JSON.stringify(bare).slice(1, -1))
    if (!/[\ud800-\udfff]/.test(bare)) secrets.add(encodeURIComponent(bare))
  }
}

/** The phone's unique id. Name and password of its vendor account are made from it, so no log gets it. */
export const phoneId = async (): Promise<string> => {
  const id = await device.uniqueId()
  keepOutOfLogs(id, String(hashCode(id)))
  return id
}

keepOutOfLogs(deviceChannel.password)
phoneId().catch(() => {}) // whoever makes something of the id meets the failure himself

const cutSecrets = (text: string): string =>
  [...secrets].sort((a, b) => b.length - a.length).reduce((rest, secret) => rest.split(secret).join(''), text)

const jsonWithoutSecrets = (value: unknown): string => {
  const seen = new WeakSet<object>()
  return JSON.stringify(value, (name, member: unknown) => {
    if (SECRET_NAME.test(name) || name === 'Wallet') return undefined
    if (typeof member === 'string') return withoutSecretFields(member)
    if (member instanceof Error) return withoutSecretFields(member.message)
    if (typeof member !== 'object' || !member) return member
    if (seen.has(member)) return undefined
    seen.add(member)
    return member
  })
}

/** Log lines are sentences with a record at their end, and records hold JSON texts in turn. */
const withoutSecretFields = (text: string): string =>
  text.replace(/\{[\s\S]*\}?/, rest => {
    const end = rest.lastIndexOf('}') + 1
    try {
      return jsonWithoutSecrets(JSON.parse(rest.slice(0, end))) + rest.slice(end).replace(SECRET_FIELD, '')
    } catch {
      return rest.replace(SECRET_FIELD, '')
    }
  })

/**
 * Any value as text for a log: without the fields whose name holds "token", "password", "wpa" or "key", and
 * without the phone's id and whatever was given to `keepOutOfLogs`.
 */
export const filterForLog = (value: unknown): string => {
  if (value == null) return ''
  const plain = value instanceof Error ? value.message : value
  return cutSecrets(typeof plain === 'string' ? withoutSecretFields(plain) : (jsonWithoutSecrets(plain) ?? ''))
}
