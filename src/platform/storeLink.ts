import { iosStoreId } from '@/settings'
import { device } from './device'

/** The app's page in the phone's store app. A browser can open neither of the two. */
export const storeLink = (): string =>
  device.os === 'ios' ? `itms-apps://apps.apple.com/app/id${iosStoreId}` : 'market://details?id=com.quorlan.wallet'
