import { http } from '@/platform/http'
import { hotspotUrl } from '@/screens/node/api/deviceApi'

// What the app tells a device while the phone is on its hotspot.

/** On every channel the device takes the name and password of a network in single quotes. */
export const quoted = (text: string): string => `'${text}'`

export const CHECK_VERSION_MESSAGE = { action: 'check_version' } as const

/** Reads the reply to `CHECK_VERSION_MESSAGE`. Throws when there is none or it is no JSON. */
export const needsValidatorKey = (reply: string | null | undefined): boolean => {
  if (!reply) throw new Error('The Node did not answer.')
  try {
    return !(JSON.parse(reply) as { value?: unknown } | null)?.value
  } catch {
    throw new Error('The answer of the Node could not be read.')
  }
}

export interface WifiInfo {
  /** Of the home network, without quotes. */
  ssid: string
  password: string
  qrCode: string
  /** The phone's platform. */
  source: string
  verifyCode: string
  accessToken: string
  refreshToken: string
  timeZone: string
  userId: string | number
  validatorKey: string
}

/** The hand-over. It holds passwords, tokens and a key: never log it. */
export const wifiInfoMessage = (info: WifiInfo) => ({
  action: 'send_wifi_info',
  ssid: quoted(info.ssid),
  wpa: quoted(info.password),
  product_name: info.qrCode,
  qrcode: info.qrCode,
  product_type: 'MINER',
  source: info.source,
  verify_code: info.verifyCode,
  platform: 'MINER',
  token: info.accessToken,
  refresh_token: info.refreshToken,
  time_zone: info.timeZone,
  user_id: info.userId,
  address_long: 0,
  address_lat: 0,
  validatorKey: info.validatorKey,
})

/** Asks the device to move to another network, under both names that firmware has for it. No answer is read. */
export const apiChangeWifi = (qrCode: string, ssid: string, password: string): void => {
  const query = Object.entries({ qrcode: qrCode, ssid: quoted(ssid), password: quoted(password) })
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&')
  const base = hotspotUrl()
  // A device that obeys takes its hotspot away under the request, so a failure says nothing.
  for (const path of ['change-wifi', 'update-wifi']) http.get(`${base}/${path}?${query}`).catch(() => undefined)
}
