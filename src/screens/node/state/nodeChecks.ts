import { chunkedStorage } from '@/services/chunkedStorage'
import { LocalStore } from '@/services/LocalStore'
import { NodeApi } from '../api/NodeApi'
import { NodeService } from '../api/NodeService'
import type { VendorProduct } from '../api/vendorApi'
import { readNodes } from './nodeListStore'

/** Not for a device that its vendor refused: that setup would never end. */
export const isResumable = (product: VendorProduct | undefined, code: string): boolean =>
  product?.verify_code === code && product.status !== 0

/** Whether a device's setup was left unfinished and can be resumed. Takes up to a minute. */
export const checkIfVerifyCodeIsExisting = async (): Promise<{ showModal: boolean; verifyProductCode: string }> => {
  const nothing = { showModal: false, verifyProductCode: '' }
  // Strictly: a failed read must not pass for "no code" and wipe it.
  const [nodes, code] = [await readNodes(), await LocalStore.strict.getVerifyCode()]
  if (!code) {
    if (code === null) await LocalStore.saveVerifyCode('')
    return nothing
  }
  const product = await NodeService.verifyProductCode(code)
  void NodeApi.trackLog({
    action: 'tracking_node_devices',
    message: 'Tracking node devices info for better supportable',
    rawData: { deviceList: nodes.map(node => node.data.product_name), verifyProductCode: code, result: product ?? {} },
  })
  return isResumable(product, code) ? { showModal: true, verifyProductCode: code } : nothing
}

export const getTotalVNodeNotHaveBlsKey = async () => {
  const nodes = await readNodes()
  const virtual = nodes.filter(node => node.IsVNode)
  return {
    hasVNode: virtual.length > 0,
    vNodeNotHaveBLS: virtual.filter(node => !node.PublicKeyMining || !node.PublicKey).length,
    hasNode: nodes.length > 0,
  }
}

const PROBE_KEY = 'TEST_STORAGE'

/** Rejects when the store has no room for a large value. */
export const checkSpaceSaveNode = async (): Promise<void> => {
  await chunkedStorage.setItem(PROBE_KEY, String(Date.now()).repeat(2 ** 14))
  await chunkedStorage.removeItem(PROBE_KEY)
}
