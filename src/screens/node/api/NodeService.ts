import isEmpty from 'lodash/isEmpty'
import { CustomError, ErrorCode, ExHandler } from '@/errors'
import { http } from '@/platform/http'
import { LocalStore } from '@/services/LocalStore'
import type { Device, StoredDevice } from '@/services/node/Device'
import { RNZmqService } from '@/services/node/RNZmqService'
import { excuteWithTimeout } from '@/utils/async/wait'
import { keepOutOfLogs } from '../models/logFilter'
import { DeviceChannel, FIREBASE_PASS, MAIL_UID_FORMAT } from './channel/DeviceChannel'
import { buildAction, send } from './channel/sendCommand'
import { deviceCommands } from './deviceCommands'
import { NodeApi } from './NodeApi'
import { NodeApiUrls } from './NodeApiUrls'
import type { VendorProduct } from './vendorApi'

/** Commands to node devices, and questions about them. */
export const NodeService = {
  buildAction,
  send,
  ...deviceCommands,

  getAName: async (): Promise<string> =>
    `Node ${(await LocalStore.getListDevices()).length + 1}`.padEnd(10, String(Date.now() % 1000)),

  /** Signs in to the device's channel, creating its account where there is none; gives the user id. */
  authFirebase: ({ product_id }: { product_id?: string }): Promise<string> => {
    const signIn = async () => {
      if (!product_id) throw new Error('Missing product_id')
      return new DeviceChannel().signIn(product_id + MAIL_UID_FORMAT, FIREBASE_PASS)
    }
    const failure = (rawError: unknown) => new CustomError(ErrorCode.node_auth_firebase_fail, { rawError })
    return excuteWithTimeout(
      signIn().catch(error => Promise.reject(failure(error))),
      12,
    )
  },

  /** The device that has reported this code to its vendor; nothing while none has. */
  verifyProductCode: async (code: string): Promise<VendorProduct | undefined> => {
    // A code begins with the id of the phone that made it, which after a restore is not this one.
    keepOutOfLogs(code.replace(/\.\d+$/, ''))
    const reply = await excuteWithTimeout(NodeApi.verifyCode({ verify_code: code }), 60)
    return reply?.status === 1 ? reply.data?.product : undefined
  },

  /** The newest firmware version. */
  getLatestVersion: async (): Promise<string | undefined> =>
    (await http.get<{ data: { version?: string } }>(NodeApiUrls.GET_CURRENT_VERSION)).data.data.version,

  checkUpdatingVersion: async (
    device: Device,
  ): Promise<{ isHave: boolean; current?: string; node?: string | null }> => {
    const reply = await NodeApi.getSystemPlatform().catch(error => void new ExHandler(error).showWarningToast())
    if (!reply?.status) return { isHave: false }
    const current = reply.data?.version ?? ''
    const node = await deviceCommands.checkVersion(device)
    return { isHave: node !== current, current, node }
  },

  /** Lays the maker's stake record over the node's own, in place; it may bring another product id. Stores nothing. */
  fetchAndSavingInfoNodeStake: async (device: Device): Promise<StoredDevice> => {
    const asking = NodeApi.fetchInfoNodeStake({ PaymentAddress: device.PaymentAddressFromServer })
    const record = await asking.catch(() => undefined)
    if (record && typeof record === 'object') {
      device.data.minerInfo = { ...device.data.minerInfo, ...record }
      device.ProductId = record.ProductID
    }
    return device.data
  },

  /** One message over the device's hotspot; gives the answer's text, or nothing when none comes. */
  sendZMQ: async (message: object | null | undefined): Promise<string | undefined> => {
    if (isEmpty(message)) return ''
    const { wpa, token, refresh_token, validatorKey } = message as Record<string, unknown>
    keepOutOfLogs(wpa, token, refresh_token, validatorKey)
    return excuteWithTimeout(RNZmqService.sendData(JSON.stringify(message)), 4).catch(() => undefined)
  },

  /** False while a withdrawal is pending; true when the service can't tell. */
  isWithdrawable: (device: Device): Promise<boolean> =>
    NodeApi.getRequestWithdraw(device.PaymentAddress ?? '').then(
      request => request?.Status !== 1,
      () => true,
    ),

  getInfoByQrCode: (qrCode: string) => excuteWithTimeout(NodeApi.getInfoByQrCode(qrCode), 18),

  /** Limited like the device-network service's other requests, so that no row waits for good. */
  getLog: (device: Device) => excuteWithTimeout(NodeApi.getLog(device.qrCodeDeviceId), 20),
}
