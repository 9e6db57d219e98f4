import dayjs from 'dayjs'
import { lanUrl } from '@/platform/lan'
import type { Device } from '@/services/node/Device'
import { nodeDevice } from '@/settings'
import { excuteWithTimeout } from '@/utils/async/wait'
import { bareAddress } from '../models/lanAddress'
import { keepOutOfLogs } from '../models/logFilter'
import { DeviceAction } from './channel/DeviceAction'
import { buildAction, CHAIN, LIST_ACTION, send, type Command, type CommandResult } from './channel/sendCommand'
import { deviceApi } from './deviceApi'
import { getLastUpdateFirmwareTime, setLastUpdatefirmwareTime } from './firmwareApi'
import { getURL, METHOD } from './getURL'

type MaybeDevice = Device | null | undefined

const UPDATE_PAUSE_MINUTES = 5

interface Sending {
  chain?: string
  fields?: object
  seconds?: number
  tries?: number
}

const control = (device: Device, command: Command, { chain, fields, seconds, tries }: Sending = {}) =>
  send(device.data, command, chain, DeviceAction.TYPE.PRODUCT_CONTROL, fields, seconds, tries)

/** The result of a command that succeeded within the limit. The channel's attempts go on after it. */
const within = async (limit: number, device: MaybeDevice, command: Command, sending?: Sending) => {
  const result = device && (await excuteWithTimeout(control(device, command, sending), limit).catch(() => null))
  return result?.status === 1 ? result : null
}

/** Throws what the device reports as its failure. */
const dataOf = ({ status, data, message }: CommandResult): unknown => {
  if (status === 0) throw new Error(message)
  return status === 1 ? data : null
}

/** What the phone tells and asks a device over its channel. */
export const deviceCommands = {
  /** True only when the device has confirmed it. */
  reset: async (device: MaybeDevice, chain: string = CHAIN): Promise<boolean> =>
    !!(await within(18, device, LIST_ACTION.RESET, { chain })),

  /** Tells the device to update, once in five minutes at most, and doesn't wait for it. Never rejects. */
  updateFirmware: async (device: Device, latestVersion: string): Promise<null> => {
    const last = await getLastUpdateFirmwareTime(device.QRCode, latestVersion)
    if (last && dayjs().diff(last, 'minute') < UPDATE_PAUSE_MINUTES) return null
    void within(18, device, LIST_ACTION.UPDATE_FIRMWARE)
    await setLastUpdatefirmwareTime(device.QRCode, latestVersion).catch(() => {})
    return null
  },

  /** The installed firmware version. */
  checkVersion: async (device: MaybeDevice, chain: string = CHAIN): Promise<string | null> => {
    const version = (await within(20, device, LIST_ACTION.CHECK_VERSION, { chain, tries: 2 }))?.data
    return typeof version === 'string' || typeof version === 'number' ? String(version) : null
  },

  /** The device's LAN address. */
  pingGetIP: async (device: MaybeDevice, seconds = 8): Promise<string | null> =>
    bareAddress((await within(seconds, device, LIST_ACTION.GET_IP, { chain: 'Quorlan', seconds, tries: 2 }))?.data),

  /** Also stores the device's address as its `Host`. */
  getBLSKey: async (device: MaybeDevice, chain: string = CHAIN): Promise<string | null> => {
    const host = bareAddress((await within(5, device, LIST_ACTION.GET_IP, { chain }))?.data)
    if (!device || !host) return null
    device.Host = host
    const url = `${lanUrl(host, nodeDevice.rpcPort)}/`
    const asking = getURL<{ Result: unknown }>(METHOD.POST, url, LIST_ACTION.GET_PUBLIC_KEY_MINING.data, false, false)
    const result = (await excuteWithTimeout(asking, 18).catch(() => null))?.Result
    // One "kind:key", or a list of them.
    const entry: unknown = Array.isArray(result) ? result.filter(key => String(key).startsWith('bls:')).pop() : result
    return (typeof entry === 'string' && entry.split(':')[1]) || null
  },

  /** Over the channel first, then over the home network. */
  sendValidatorKey: async (device: MaybeDevice, validatorKey: string, chain: string = CHAIN, tries = 1) => {
    if (!device || !validatorKey) return undefined
    keepOutOfLogs(validatorKey)
    const fields = { product_id: device.ProductId, validatorKey }
    await send(device.data, LIST_ACTION.START, chain, DeviceAction.TYPE.QUORLAN, fields, 20, tries)
    const { status, data, uid } = await control(device, LIST_ACTION.GET_IP, { chain, tries })
    const address = status === 1 && bareAddress(data)
    const start = buildAction(device.data, LIST_ACTION.START, fields, chain)
    return address && start ? { ...(await deviceApi.sendValidatorKey(address, start)), uid } : undefined
  },

  /** Null when no answer comes, as from a device that has left its network for the new one. */
  updateWifi: async (device: Device, ssid: string, wpa: string): Promise<unknown> => {
    keepOutOfLogs(wpa)
    const fields = { data: LIST_ACTION.UPDATE_WIFI.data(ssid, wpa) }
    try {
      return dataOf(await control(device, LIST_ACTION.UPDATE_WIFI, { fields }))
    } catch (error) {
      if (String(error).includes('Timeout')) return null
      throw error
    }
  },

  /** The network that the device is on. Rejects with a plain text when it stays silent, after about four minutes. */
  getCurrentWifi: async (device: Device): Promise<string | null> => {
    const result = await control(device, LIST_ACTION.GET_CURRENT_WIFI, { seconds: 120, tries: 2 })
    return (dataOf(result) as { wifi_name?: string } | null | undefined)?.wifi_name ?? null
  },
}
