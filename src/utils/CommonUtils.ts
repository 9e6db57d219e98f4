import { CommonActions, type NavigationAction } from '@react-navigation/native'
import dayjs from 'dayjs'
import { device } from '@/platform/device'
import { canOpenUrl, openSettings, openUrl } from '@/platform/links'
import { hashCode } from './hashCode'
import { isEmailValid } from './isEmailValid'
import {
  createRandomString,
  delay,
  excuteWithTimeout,
  makeCancelable,
  sleep,
  timeout,
  tryAtMost,
  until,
} from './wait'

/** Leaves one screen on the stack. */
const resetRoute = (
  navigation: { dispatch: (action: NavigationAction) => void },
  name: string,
  params: object = {},
): void => navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }))

const phoneInfo = (): string => {
  try {
    return `${device.brand}-${device.systemVersion}`
  } catch {
    return ''
  }
}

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
