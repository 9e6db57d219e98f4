import { ExHandler } from '@/errors/ExHandler'
import { listAllMasterKeyAccounts } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { logger } from '@/services/logger'
import type { Device } from '@/services/node/Device'
import type { Thunk } from '@/utils/store/state'
import { combineNode } from '../api/combineNode'
import type { DeviceDescription } from '../api/deviceNetworkApi'
import { getNodeBLSKey } from '../api/getNodeBLSKey'
import { NodeService } from '../api/NodeService'
import { actionUpdateNodeByProductId } from './nodeListActions'
import { getDeviceByProductId, listDeviceSelector, watchNodeList } from './nodeSelectors'
import { actionNodesInfoOutdated, actionUpdateLoadedNode, actionUpdateNumberLoadedVNodeBLS } from './nodeSlice'

/** A node counts as offline once it was missed this many times in a row. */
const ONLINE = 5
/** How old a device's last report may be, in ms. */
const FRESH_REPORT = 5 * 60_000

const noteSighting = (node: Device, isSeen: boolean) =>
  node.setIsOnline(isSeen ? ONLINE : Math.max((node.IsOnline ?? 0) - 1, 0))

const loadedMarks = (isLoaded: boolean, ...productIds: (string | undefined)[]) =>
  actionUpdateLoadedNode(Object.fromEntries(productIds.filter(Boolean).map(id => [id, isLoaded])))

const lanAddressIn = (description = ''): string => {
  try {
    const lan = (JSON.parse(description) as DeviceDescription).ip?.lan
    return typeof lan === 'string' ? lan : ''
  } catch {
    return ''
  }
}

/** A device that was set up over the local network has no channel: its log tells. */
const locateByLog = async (device: Device) => {
  const log = (await NodeService.getLog(device))?.Data
  if (!log?.updatedAt) return
  const isFresh = Date.now() - new Date(log.updatedAt).getTime() <= FRESH_REPORT
  noteSighting(device, isFresh)
  if (isFresh) device.Host = lanAddressIn(log.description)
}

const locateByChannel = async (device: Device) => {
  device.Host = (await NodeService.pingGetIP(device, 15)) ?? ''
  noteSighting(device, !!device.Host)
}

const keepFirmwareCurrent = async (device: Device) => {
  try {
    const installed = await NodeService.checkVersion(device)
    const latest = await NodeService.getLatestVersion()
    device.Firmware = installed
    device.LatestFirmware = latest
    if (!installed || !latest || installed === latest) return
    NodeService.updateFirmware(device, latest).then(
      answer => logger.log('UPDATE FIRMWARE SUCCESS', device.QRCode, answer),
      error => logger.log('UPDATE FIRMWARE FAILED', device.QRCode, error),
    )
  } catch (error) {
    logger.log('CHECK VERSION ERROR', device.QRCode, error)
  }
}

/** Refreshes a device's stake record, address, firmware and keys, in its shared record. Never rejects. */
export const actionUpdateShadeNodeItem =
  (productId: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isCurrent = watchNodeList(getState)
    const began = Date.now()
    const device = getDeviceByProductId(getState())(productId)
    dispatch(loadedMarks(false, productId))
    try {
      if (!device) return
      await NodeService.fetchAndSavingInfoNodeStake(device)
      // At once, for a removal and the detail screen go by the id: the record may have got another.
      if (device.ProductId !== productId && isCurrent()) await dispatch(actionUpdateNodeByProductId(productId, device))
      await (device.IsSetupViaLan ? locateByLog(device) : locateByChannel(device))
      if (device.IsOnline && device.Host) await keepFirmwareCurrent(device)

      const { blsKey, account } = await getNodeBLSKey(device, listAllMasterKeyAccounts(getState()))
      if (blsKey) device.PublicKeyMining = blsKey
      if (device.PaymentAddress && account) {
        device.Account = account
        device.ValidatorKey = account.ValidatorKey
        device.PublicKey = account.PublicKeyCheckEncode
      }
      if (isCurrent()) await dispatch(actionUpdateNodeByProductId(productId, device))
      logger.log('Loaded ShadeNode in: ', Date.now() - began)
    } catch (error) {
      if (isCurrent()) new ExHandler(error).showErrorToast()
    } finally {
      if (isCurrent()) dispatch(loadedMarks(true, productId, device?.ProductId))
    }
  }

/** Asks a virtual node for its key, links its account and follows its pending transactions. Never rejects. */
export const actionUpdateVNodeItem =
  (asked: Device): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isCurrent = watchNodeList(getState)
    const began = Date.now()
    const { ProductId, PublicKeyMining: knownKey, PublicKey } = asked
    const state = getState()
    const node = listDeviceSelector(state).includes(asked) ? asked : getDeviceByProductId(state)(ProductId)
    const accounts = listAllMasterKeyAccounts(state)
    dispatch(loadedMarks(false, ProductId))
    try {
      if (!node) return
      const { blsKey } = await getNodeBLSKey(node, accounts)
      const isNewKey = !!blsKey && blsKey !== knownKey
      if (blsKey) node.PublicKeyMining = blsKey
      // What was read is another key's: this one may be staked.
      if (isNewKey) node.Rewards = undefined
      noteSighting(node, !!blsKey)
      await combineNode(node, accounts, blsKey || knownKey)
      if (isCurrent()) await dispatch(actionUpdateNodeByProductId(ProductId, node))
      if (isCurrent() && isNewKey) dispatch(actionNodesInfoOutdated())
      logger.log('Loaded VNode in: ', Date.now() - began)
    } catch (error) {
      if (isCurrent()) new ExHandler(error).showErrorToast()
    } finally {
      if (isCurrent() && !(knownKey && PublicKey)) dispatch(actionUpdateNumberLoadedVNodeBLS())
      if (isCurrent()) dispatch(loadedMarks(true, ProductId))
    }
  }
