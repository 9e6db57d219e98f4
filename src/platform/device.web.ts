import type { DeviceInfo } from './device'
import { uuid } from './random.web'

const ID = 'device-id'
let session: string | undefined

/** Not a secret and not the wallet's: local storage will do, and outlives a cleared wallet. */
const storedId = (): string => {
  try {
    const stored = localStorage.getItem(ID)
    if (stored) return stored
    session ??= uuid()
    localStorage.setItem(ID, session)
  } catch {
    session ??= uuid()
  }
  return session
}

const agent = navigator.userAgent
const browser = /(Firefox|Edg|Chrome|Safari)\/([\d.]+)/.exec(agent)

export const device: DeviceInfo = {
  uniqueId: async () => storedId(),
  brand: 'Browser',
  model: browser?.[1] ?? 'Browser',
  systemVersion: browser?.[2] ?? '',
  hasNotch: false,
  buildNumber: 'web',
  os: 'web',
}
