import Alert from '@/components/core/Alert'
import { isConnected } from '@/platform/connectivity'
import { device } from '@/platform/device'
import { isLocationEnabled, openLocationSource, openSettings } from '@/platform/links'
import { NodeService } from '@/screens/node/api/NodeService'
import { isResumable } from '@/screens/node/state/nodeChecks'
import { LocalStore } from '@/services/LocalStore'
import { checkPermission, ENUM_RESULT_PERMISSION, locationPermission } from '@/utils/device/permissions'
import { apiProbeInternet } from '../api/connection'
import { getCurrentWifi, isHotspot } from '../models/phoneWifi'

// What must hold before the wizard goes on, and the ways to the settings that mend it.

/** In MBps. */
const SLOWEST_SPEED = 0.3

export const isFastEnough = (speed = 0): boolean => speed > SLOWEST_SPEED

/** Asks the user where the system still allows that. */
export const checkPermissionForSteps = async (): Promise<boolean> => {
  try {
    const state = await checkPermission()
    if (state === ENUM_RESULT_PERMISSION.DENIED.CODE) return await locationPermission()
    return state === ENUM_RESULT_PERMISSION.GRANTED.CODE
  } catch {
    return false
  }
}

/** Only Android keeps network names back while its location service is off. */
export const isLocationServiceOn = async (): Promise<boolean> =>
  device.os !== 'android' || isLocationEnabled().catch(() => false)

export const isOnHomeWifi = async (): Promise<boolean> => {
  try {
    const name = await getCurrentWifi()
    if (!name || isHotspot(name) || !(await isConnected())) return false
    await apiProbeInternet()
    return true
  } catch {
    return false
  }
}

/** The verify code of an earlier setup that can still be finished, else nothing. */
export const getPendingSetup = async (): Promise<string | undefined> => {
  const code = await LocalStore.strict.getVerifyCode()
  if (!code) return void (await LocalStore.saveVerifyCode(''))
  return isResumable(await NodeService.verifyProductCode(code), code) ? code : undefined
}

const byHand = () => Alert.alert("Can't handle settings url, please go to Setting manually")

export const openSettingApp = (): void => void openSettings().catch(byHand)

export const openLocationService = (): void => void openLocationSource().catch(byHand)
