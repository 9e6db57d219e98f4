import { Camera } from 'expo-camera'
import * as Location from 'expo-location'
import { getPermissionsAsync, requestPermissionsAsync } from 'expo-notifications'
import { PermissionsAndroid, Platform, type Rationale } from 'react-native'

export type PermissionName = 'locationAlways' | 'locationWhenInUse' | 'locationCoarse' | 'camera' | 'notifications'

/** "denied" can still be asked for; "blocked" only the user can undo, in the phone's settings. */
export type PermissionResult = 'unavailable' | 'denied' | 'granted' | 'blocked'

interface Answer {
  granted: boolean
  canAskAgain: boolean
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
    if (answer === PermissionsAndroid.RESULTS.GRANTED) return 'granted'
    return answer === PermissionsAndroid.RESULTS.NEVER_ASK_AGAIN ? 'blocked' : 'denied'
  },
}
