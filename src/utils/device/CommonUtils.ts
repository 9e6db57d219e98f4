import dayjs from 'dayjs'
import type { RouteName } from '@/constants/routeNames'
import { device } from '@/platform/device'
import { canOpenUrl, openSettings, openUrl } from '@/platform/links'
import { delay, excuteWithTimeout, makeCancelable, sleep, timeout, tryAtMost, until } from '../async/wait'
import type { ParamsArgument } from '../navigation/routeParams'
import type { ScreenNavigation } from '../navigation/useNavigation'
import { createRandomString } from '../text/createRandomString'
import { hashCode } from '../text/hashCode'
import { isEmailValid } from '../text/isEmailValid'

/** Leaves one screen on the stack. */
const resetRoute = <Route extends RouteName>(
  navigation: Pick<ScreenNavigation, 'reset'>,
  name: Route,
  ...params: ParamsArgument<Route>
): void => navigation.reset(name, ...params)

/** Empty where the system doesn't tell. */
const phoneInfo = (): string => device.brand && `${device.brand}-${device.systemVersion}`

/** Opens a page of the phone's settings, else the app's own; says whether the page itself could be opened. */
const openSetting = async (path = '', fallBack = true): Promise<boolean> => {
  const url = `app-settings://${path}`
  try {
    const canOpen = await canOpenUrl(url)
    const opening = canOpen ? openUrl(url) : fallBack ? openSettings() : undefined
    opening?.catch(() => {}) // nobody waits for it
    return canOpen
  } catch {
    throw 'error'
  }
}

const currentDateString = (): string => dayjs().format('MM/DD/YYYY')

/** Helpers of the node features. */
export const CommonUtils = {
  isEmailValid,
  resetRoute,
  hashCode,
  phoneInfo,
  openSetting,
  currentDateString,
  delay,
  sleep,
  timeout,
  makeCancelable,
  until,
  tryAtMost,
  createRandomString,
  excuteWithTimeout,
}
