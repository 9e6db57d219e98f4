/*
 * Sends one command to a device over its channel and turns the answer into a promise.
 * `buildAction` derives both sides of the channel from the product id; `send` opens a new
 * `DeviceChannel` per call, which signs in under the device's account and reports back through a
 * callback. A missing id or command key ends in the same rejection as a silent device.
 */
import type { StoredDevice } from '@/services/node/Device'
import { DeviceAction } from './DeviceAction'
import {
  DEVICE_CHANNEL_FORMAT,
  DeviceChannel,
  FIREBASE_PASS,
  MAIL_UID_FORMAT,
  PHONE_CHANNEL_FORMAT,
} from './DeviceChannel'

export const LIST_ACTION = {
  UPDATE_FIRMWARE: { key: 'update_firmware' },
  CHECK_VERSION: { key: 'check_version' },
  GET_IP: { key: 'ip_address' },
  RESET: { key: 'factory_reset' },
  CHECK_STATUS: { key: 'status' },
  START: { key: 'start' },
  STOP: { key: 'stop' },
  /** Goes to the node's RPC port, not over the channel. */
  GET_PUBLIC_KEY_MINING: {
    key: 'getpublickeymining',
    data: { jsonrpc: '1.0', method: 'getpublickeymining', params: [], id: 1 },
  },
  UPDATE_WIFI: { key: 'update_wifi', data: (ssid: string, wpa: string) => ({ ssid, wpa }) },
  GET_CURRENT_WIFI: { key: 'get_current_wifi_name' },
} as const

export interface Command {
  key: string
  data?: unknown
}

export interface CommandResult {
  /** 1: done; 0: the device says that it failed, in `message`; anything else: no result. */
  status?: number
  data?: unknown
  message?: string
  productId: string
  uid: string
}

export const CHAIN = 'quorlan'
/**
 * Its empty key makes `send` without a command reject before a channel is opened.
 */
const NO_COMMAND: Command = { key: '', data: {} }

/** Null without a product id. */
export const buildAction = (
  product: StoredDevice & { ProductId?: string },
  command: Command = NO_COMMAND,
  fields: object = {},
  chain: string = CHAIN,
  type: string = DeviceAction.TYPE.QUORLAN,
): DeviceAction | null => {
  // The stored `product_id` goes first. With "p1" the phone's side of the channel is "p1_PHONE".
  const id = product.product_id || product.ProductId
  if (!id) return null
  // `fields` come last, so they can override the three values before them. `command.data` isn't
  // read here: a command's content has to arrive in `fields`.
  const data = { action: command.key, chain, type, ...fields }
  return new DeviceAction(type, id + PHONE_CHANNEL_FORMAT, data, 'firebase', id + DEVICE_CHANNEL_FORMAT)
}

/** Without an answer this rejects with a plain text, "Timeout action = " and the command's key. */
export const send = (
  product: StoredDevice,
  command: Command = NO_COMMAND,
  chain: string = CHAIN,
  type: string = DeviceAction.TYPE.QUORLAN,
  fields: object = {},
  seconds = 20,
  tries = 1,
): Promise<CommandResult> =>
  new Promise((resolve, reject) => {
    const giveUp = () => reject(`Timeout action = ${command.key}`)
    const productId = product.product_id
    const action = buildAction(product, command, fields, chain, type)
    // `buildAction` would accept `ProductId` as well, but the account's name is made from
    // `product_id`, so `send` insists on that one.
    if (!productId || !action?.data.action) return giveUp()
    const channel = new DeviceChannel()
    void channel.sendAction(
      productId + MAIL_UID_FORMAT,
      FIREBASE_PASS,
      action,
      ({ status = -1, data }) =>
        status >= 0 ? resolve({ ...(data as object), productId, uid: channel.getUID() }) : giveUp(),
      seconds,
      tries,
    )
  })
