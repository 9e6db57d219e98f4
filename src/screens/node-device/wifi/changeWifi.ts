/*
 * Moves a Node to another Wi-Fi and reports the result as a value. An online device gets the
 * command over its channel; for another one the phone joins the device's hotspot and sends the
 * request there. Both roads then wait and, as a rule, ask the device which network it is on, since
 * a sent command proves nothing. Inner steps simply throw, and `changeWifi` turns that into the
 * general error.
 */
import { MESSAGES } from '@/constants/messages'
import { NodeApi } from '@/screens/node/api/NodeApi'
import { NodeService } from '@/screens/node/api/NodeService'
import { keepOutOfLogs } from '@/screens/node/models/logFilter'
import type { Device } from '@/services/node/Device'
import { nodeDevice } from '@/settings'
import { delay } from '@/utils/async/wait'
import { checkPermission, ENUM_RESULT_PERMISSION, locationPermission } from '@/utils/device/permissions'
import { apiChangeWifi, quoted } from '../api/hotspot'
import { getCurrentWifi, isUnknownNetwork, requestJoin } from '../models/phoneWifi'
import { retry } from '../models/retry'

/** These can't tell which network they are on. */
export const LEGACY_FIRMWARE_VERSIONS = ['1.0.0', '1.0.1', '1.0.2', '1.0.3']

/**
 * 'needsLocation' is kept apart from the errors because the user can cure it in the settings and
 * try again.
 */
export type Outcome = 'changed' | 'needsLocation' | { error: string }

const NOT_CHANGED = { error: MESSAGES.CAN_NOT_CHANGE_WIFI }

/** For diagnostics; it gets no password. */
const note = (...words: string[]) => console.debug('CHANGE WIFI', ...words)

/**
 * An unknown network counts as a failure and is tried again, and so does an empty name unless
 * `allowEmpty` is set.
 */
export const readPhoneSSID = (allowEmpty = false): Promise<string> =>
  retry(
    async () => {
      const name = await getCurrentWifi()
      if ((!name && !allowEmpty) || isUnknownNetwork(name)) throw new Error('Can not get Wi-Fi SSID')
      return name
    },
    5,
    2,
  )

const ensureLocationPermission = async (): Promise<boolean> => {
  try {
    // Asks the user only if the permission isn't granted yet. An error in either step counts as a
    // refusal.
    return (await checkPermission()) === ENUM_RESULT_PERMISSION.GRANTED.CODE || (await locationPermission())
  } catch {
    return false
  }
}

const joinHotspot = async (name: string): Promise<void> => {
  await requestJoin(name, nodeDevice.hotspotPassword)
  // Waits for a name of whatever network; which one it is gets compared only after the retries.
  const hasNetwork = async () => {
    if (!(await readPhoneSSID(true))) throw new Error('Wifi name or password is incorrect')
  }
  await retry(hasNetwork, 5, 3)
  if ((await readPhoneSSID()) !== name) throw new Error('Connect to another Wi-Fi')
}

const confirmDeviceWifi = async (device: Device, ssid: string): Promise<Outcome> => {
  note('CHECKING WIFI')
  const current = await NodeService.getCurrentWifi(device)
  note(`CURRENT WIFI: ${current}`)
  // Testing `current` first keeps a missing name from matching an empty `ssid`. The match is
  // exact: 'garden' is not 'Garden'.
  return current && current === ssid ? 'changed' : NOT_CHANGED
}

const changeWifiOnline = async (device: Device, ssid: string, password: string): Promise<Outcome> => {
  // The values are quoted here, whereas `apiChangeWifi` on the other road is given them as typed.
  await NodeService.updateWifi(device, quoted(ssid), quoted(password))
  await delay(10)
  return confirmDeviceWifi(device, ssid)
}

const changeWifiViaHotspot = async (device: Device, ssid: string, password: string): Promise<Outcome> => {
  // Comes before the join, because phones reveal the name of their Wi-Fi only to apps with
  // location access.
  if (!(await ensureLocationPermission())) return 'needsLocation'
  const hotspot = await NodeApi.qrCodeGetWifi({ QRCode: device.QRCode })
  if (!hotspot) return { error: MESSAGES.CAN_NOT_GET_HOTSPOT_ID }

  note(`CONNECTING TO HOTSPOT ${hotspot}`)
  // A phone may report a failure and join all the same: the name that it is on decides.
  await joinHotspot(hotspot).then(
    () => delay(5),
    () => note(`Can not connect to ${hotspot}`),
  )
  // A name that can't be read becomes '', which never equals `hotspot`, as that was found
  // non-empty above.
  if ((await readPhoneSSID().catch(() => '')) !== hotspot) return { error: MESSAGES.CAN_NOT_CONNECT_HOTSPOT }

  note('UPDATING WIFI')
  await delay(2)
  // No result is taken from this call; what the device reports afterwards decides.
  apiChangeWifi(device.QRCode, ssid, password)
  await delay(10)

  note('WAIT FOR NODE ONLINE')
  await NodeService.pingGetIP(device, 30)
  // A missing address doesn't end the attempt; it is only noted.
  note(`NEW IP ${(await NodeService.pingGetIP(device, 10)) ?? ''}`)
  const version = await NodeService.checkVersion(device)
  note(`VERSION ${version}`)
  // For '1.0.2' the answer to the version request is enough. With '1.2.3', or no version at all,
  // the device must name its network.
  return version && LEGACY_FIRMWARE_VERSIONS.includes(version) ? 'changed' : confirmDeviceWifi(device, ssid)
}

/** Moves a device to another network: over its channel while it is online, else over its hotspot. Never rejects. */
export const changeWifi = (device: Device, ssid: string, password: string): Promise<Outcome> => {
  // Done before either road starts, so that the filter knows the password by the time a request
  // carries it.
  keepOutOfLogs(password)
  // A missing `IsOnline` counts as 0. The channel also needs a `Host`: a device with 5 but no
  // `Host` goes over the hotspot.
  const road = (device.IsOnline ?? 0) > 0 && device.Host ? changeWifiOnline : changeWifiViaHotspot
  return road(device, ssid, password).catch(() => NOT_CHANGED)
}
