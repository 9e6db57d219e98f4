import { getAndroidId, getIosIdForVendorAsync, nativeBuildVersion } from 'expo-application'
import * as Device from 'expo-device'
import { Platform } from 'react-native'
import { initialWindowMetrics } from 'react-native-safe-area-context'

export interface DeviceInfo {
  /** Stays the same for this installation; empty when the system gives none. */
  uniqueId(): Promise<string>
  readonly brand: string
  readonly model: string
  readonly systemVersion: string
  readonly hasNotch: boolean
  /** Number of this build in the store. */
  readonly buildNumber: string
  readonly os: 'ios' | 'android' | 'web'
}

/** A plain status bar is at most this high; a taller one goes round a notch. */
const PLAIN_STATUS_BAR = 24

export const device: DeviceInfo = {
  uniqueId: async () => (Platform.OS === 'android' ? getAndroidId() : ((await getIosIdForVendorAsync()) ?? '')),
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  systemVersion: Device.osVersion ?? '',
  hasNotch: (initialWindowMetrics?.insets.top ?? 0) > PLAIN_STATUS_BAR,
  buildNumber: nativeBuildVersion ?? '',
  os: Platform.OS === 'android' ? 'android' : 'ios',
}
