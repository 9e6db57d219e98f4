import { Camera } from 'expo-camera'
import * as Location from 'expo-location'
import { getPermissionsAsync, requestPermissionsAsync } from 'expo-notifications'
import { PermissionsAndroid, Platform, type Rationale } from 'react-native'

export type PermissionName =
  'locationAlways' | 'locationWhenInUse' | 'locationCoarse' | 'camera' | 'notifications' | 'writeStorage'

/** "denied" can still be asked for; "blocked" only the user can undo, in the phone's settings. */
export type PermissionResult = 'unavailable' | 'denied' | 'granted' | 'blocked'

interface Answer {
  granted: boolean
  canAskAgain: boolean
}

const { WRITE_EXTERNAL_STORAGE } = PermissionsAndroid.PERMISSIONS

/** Older versions of Android grant it at the install. Newer ones refuse it unasked, and need it for no file of ours. */
const asksForStorage = () => Platform.OS === 'android' && Platform.Version >= 23 && Platform.Version < 33

const writeStorage = {
  check: async (): Promise<Answer> => ({
    granted: !asksForStorage() || (await PermissionsAndroid.check(WRITE_EXTERNAL_STORAGE)),
    canAskAgain: true,
  }),
  request: async (): Promise<Answer> => {
    const answer = asksForStorage() ? await PermissionsAndroid.request(WRITE_EXTERNAL_STORAGE) : 'granted'
    return { granted: answer === 'granted', canAskAgain: answer !== 'never_ask_again' }
  },
}

const facilities: Record<PermissionName, { check: () => Promise<Answer>; request: () => Promise<Answer> }> = {
  locationAlways: {
    check: Location.getBackgroundPermissionsAsync,
    request: Location.requestBackgroundPermissionsAsync,
  },
  locationWhenInUse: {
    check: Location.getForegroundPermissionsAsync,
    request: Location.requestForegroundPermissionsAsync,
  },
  locationCoarse: {
    check: Location.getForegroundPermissionsAsync,
    request: Location.requestForegroundPermissionsAsync,
  },
  camera: { check: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
  notifications: { check: getPermissionsAsync, request: requestPermissionsAsync },
  writeStorage,
}

const toResult = ({ granted, canAskAgain }: Answer): PermissionResult =>
  granted ? 'granted' : canAskAgain ? 'denied' : 'blocked'

export const permissions = {
  /** Tells the state without asking the user. */
  check: async (name: PermissionName): Promise<PermissionResult> => toResult(await facilities[name].check()),
  /** Asks the user. Android shows the rationale first when the system calls for an explanation. */
  request: async (name: PermissionName, rationale?: Rationale): Promise<PermissionResult> => {
    if (Platform.OS !== 'android' || name !== 'locationCoarse' || !rationale)
      return toResult(await facilities[name].request())
    const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.ACCESS_COARSE_LOCATION!, rationale)
    if (answer !== 'granted') return answer === 'never_ask_again' ? 'blocked' : 'denied'
    // Since Android 10 only the precise location reveals a Wi-Fi's name, and a join is confirmed by that name.
    await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.ACCESS_FINE_LOCATION!)
    return 'granted'
  },
}
