import { CONSTANT_MINER, DEVICES } from '@/constants/miner'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { device as phone } from '@/platform/device'
import { LocalStore } from '@/services/LocalStore'
import { Device } from '@/services/node/Device'
import type { VendorUser } from '@/services/UserModel'
import { NodeRpcService } from '../api/NodeRpcService'
import { NodeService } from '../api/NodeService'
import type { VendorAccount } from '../api/vendorApi'
import { parseVirtualHost, type VirtualHost } from '../models/virtualHost'
import { changeNodes, readNodes } from './nodeListStore'
import { signUpNodeUser } from './nodeUser'

/** A device that was set up before, as the API service knows it. */
export interface NodeInfo {
  qrCode: string
  productId: string
  paymentAddress: string
  commission: number
}

export const lookUpDevice = async (qrCode: string): Promise<NodeInfo> => {
  const found = await NodeService.getInfoByQrCode(qrCode)
  if (!found?.ProductID) throw new Error('No Node has been set up with this QR code.')
  return { qrCode, productId: found.ProductID, paymentAddress: found.PaymentAddress, commission: found.Commission }
}

export const linkedDevice = ({ qrCode, productId, paymentAddress, commission }: NodeInfo): Device =>
  Device.getInstance({
    minerInfo: { qrCodeDeviceId: qrCode, PaymentAddress: paymentAddress, Commission: commission },
    platform: CONSTANT_MINER.PRODUCT_TYPE,
    linked: true,
    product_name: qrCode,
    product_id: productId,
    product_type: DEVICES.MINER_TYPE,
  })

/** Puts the device at the head of the stored list, unless it is there already. */
export const linkDevice = async (found: NodeInfo): Promise<void> => {
  await changeNodes(list =>
    list.some(node => node.QRCode === found.qrCode) ? undefined : [linkedDevice(found), ...list],
  )
}

const virtualNode = ({ host, port }: VirtualHost, user: VendorUser | VendorAccount) =>
  Device.getInstance({
    minerInfo: { account: {}, ipAddress: host, port },
    product_name: host,
    created_from: phone.os,
    address: 'NewYork',
    address_long: 0,
    address_lat: 0,
    platform: CONSTANT_MINER.PRODUCT_TYPE,
    product_type: DEVICES.VIRTUAL_TYPE,
    timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
    user_id: user.id,
    email: user.email,
    id: user.id,
    product_id: `${DEVICES.VIRTUAL_TYPE}-${Date.now()}`,
    created_at: user.created_at,
    deleted: false,
    is_checkin: 1,
  })

/** Domain names, which have no port, are not compared. */
const mustBeNew = (list: readonly Device[], { host, port }: VirtualHost) => {
  if (port && list.some(node => node.Host === host && String(node.Port) === port))
    throw new CustomError(ErrorCode.node_duplicate)
}

/** Puts a virtual node at the head of the stored list, with its key if it answers. False for an empty text. */
export const addVirtualNode = async (text: string): Promise<boolean> => {
  if (!text.trim()) return false
  const address = parseVirtualHost(text)
  mustBeNew(await readNodes(), address)

  // The node list signs the user up, but that may have failed, or this screen was opened by a push message.
  const user = (await LocalStore.getUserInfo())?.data ?? (await signUpNodeUser())
  const node = virtualNode(address, user)
  const blsKey = await NodeRpcService.getPublicKeyMining(node)
  if (blsKey) node.PublicKeyMining = blsKey
  await changeNodes(list => {
    mustBeNew(list, address)
    return [node, ...list]
  })
  return true
}
