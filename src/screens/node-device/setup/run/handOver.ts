import { device } from '@/platform/device'
import { NodeApi } from '@/screens/node/api/NodeApi'
import { NodeService } from '@/screens/node/api/NodeService'
import { keepOutOfLogs } from '@/screens/node/models/logFilter'
import { LocalStore } from '@/services/LocalStore'
import { nodeDevice } from '@/settings'
import { delay, excuteWithTimeout } from '@/utils/async/wait'
import { CHECK_VERSION_MESSAGE, needsValidatorKey, wifiInfoMessage } from '../../api/hotspot'
import { runOverSsh } from '../../api/ssh'
import type { NodeAccountRecord } from '../../models/nodeAccountRecord'
import { SSHCommandClearTrashDataNode } from '../../models/sshCommands'
import { connectToWifi, type Network } from './connectToWifi'
import type { SetupRun } from './setupRun'

export interface HandOver {
  /** Its name is the device's code. */
  account: NodeAccountRecord
  hotspotSSID: string
  home: Network
  verifyCode: string
  /** Once it is, the verify code must not be stored again: the setup would be offered for resuming. */
  isStaked(): boolean
}

type Message = ReturnType<typeof wifiInfoMessage>

const buildMessage = async (run: SetupRun, { account, home, verifyCode }: HandOver): Promise<Message> => {
  const user = (await LocalStore.getUserInfo())?.data
  if (!user?.token) throw new Error('This phone is not signed in to the Node service.')
  keepOutOfLogs(user.token, user.refresh_token)
  return wifiInfoMessage({
    ...home,
    qrCode: account.name,
    source: device.os,
    verifyCode,
    accessToken: user.token,
    refreshToken: user.refresh_token ?? '',
    timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone,
    userId: user.id,
    validatorKey: account.ValidatorKey,
  })
}

const connectToWifiHotspot = (run: SetupRun, ssid: string): Promise<void> => {
  run.queue('connectToWifiHotspot')
  return connectToWifi(run, { ssid, password: nodeDevice.hotspotPassword })
}

/** True when the device takes its key over HTTP. */
const checkVersionCodeInZMQ = async (run: SetupRun): Promise<boolean> => {
  run.set({ loading: true })
  run.queue('checkVersionCodeInZMQ')
  await delay(4)
  return needsValidatorKey(await NodeService.sendZMQ(CHECK_VERSION_MESSAGE))
}

const updateValidatorKey = async (run: SetupRun, { name, ValidatorKey }: NodeAccountRecord): Promise<void> => {
  run.log('Sending validator key')
  run.queue('updateValidatorKey')
  try {
    const result = await excuteWithTimeout(NodeApi.updateValidatorKey(name, ValidatorKey), 45)
    run.log('Successfully sent validator key', result)
  } catch (failure) {
    const reason = run.reason(failure)
    run.logFailure(`Validator key not yet sent \n${reason}`, reason)
    throw failure
  }
}

/** Sends the Wi-Fi details and, when the device answers, takes the phone home. Never rejects. */
const setupWifiZMQ = async (run: SetupRun, message: Message, { home, verifyCode, isStaked }: HandOver) => {
  const keepCode = async () => {
    if (!isStaked() && run.isMounted()) await LocalStore.saveVerifyCode(verifyCode)
  }
  run.queue('setupWifiZMQ')
  try {
    const reply = await NodeService.sendZMQ(message)
    if (!reply) return
    run.log('Setting up Node Wifi', reply)
    await keepCode()
    run.log('Checking node hotspot')
    await delay(2)
    await connectToWifi(run, home)
  } catch {
    await keepCode().catch(() => undefined)
    run.logFailure('Could not setup Node Wi-Fi ')
    await delay(1)
    run.set({ loading: false })
  }
}

/** The device may take its hotspot away at any moment, so the outcome says nothing. */
const clearTrashDataNode = (): void => {
  runOverSsh(nodeDevice.hotspotAddress, SSHCommandClearTrashDataNode()).catch(() => undefined)
}

/**
 * Joins the device's hotspot and gives it its key and the home Wi-Fi. It ends as soon as the details are on their way;
 * `wayHome` is the phone's return to its own network, which goes on meanwhile.
 */
export const setupAndConnectWifiForNode = async (
  run: SetupRun,
  task: HandOver,
): Promise<{ wayHome: Promise<void> }> => {
  const { account, hotspotSSID, verifyCode } = task
  const action = `${account.name}-connectHotspot`
  run.set({ loading: true })
  run.log('Connecting to Node hotspot ')
  run.trackLog(action, `BEGIN Connect HOTSPOT = ${hotspotSSID}`)
  try {
    const message = await buildMessage(run, task)
    // A resumed setup stakes with the stored account, so that must be the one of the stored code.
    await LocalStore.saveAccountWithQRCode(account)
    await LocalStore.saveVerifyCode(verifyCode)
    await run.tryAtMost(() => connectToWifiHotspot(run, hotspotSSID), 1, 5)
    if (await checkVersionCodeInZMQ(run)) await updateValidatorKey(run, account)
    const wayHome = setupWifiZMQ(run, message, task)
    clearTrashDataNode()
    return { wayHome }
  } catch (failure) {
    run.set({ loading: false })
    run.trackLog(action, `Connect HOTSPOT FAILED = ${run.reason(failure)}`)
    throw failure
  }
}
