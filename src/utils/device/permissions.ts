import { device } from '@/platform/device'
import { permissions, type PermissionResult } from '@/platform/permissions'

/** The states of a permission, with what the node screens say about them. */
export const ENUM_RESULT_PERMISSION = {
  UNAVAILABLE: {
    CODE: 'unavailable',
    MESSAGE: 'This feature is not available for requesting. Please go to Settings and enable it to ALWAYS',
  },
  DENIED: {
    CODE: 'denied',
    MESSAGE: 'The permission has not been requested or is denied. Please go to Settings and enable it to ALWAYS',
  },
  GRANTED: { CODE: 'granted', MESSAGE: 'The permission is granted' },
  BLOCKED: { CODE: 'blocked', MESSAGE: 'The permission is denied. Please go to Settings and enable it to ALWAYS' },
} as const satisfies Record<string, { CODE: PermissionResult; MESSAGE: string }>

const RATIONALE = {
  title: 'Location Permission',
  message: 'To find Node, please give this app access to your location.',
  buttonNeutral: 'Ask Me Later',
  buttonNegative: 'Cancel',
  buttonPositive: 'OK',
}

/** Asks the user for the phone's location, which joining a Wi-Fi needs; tells whether it is granted. */
export const locationPermission = async (): Promise<boolean> => {
  if (device.os !== 'ios') return (await permissions.request('locationCoarse', RATIONALE)) === 'granted'
  const always = await permissions.request('locationAlways')
  const whenInUse = await permissions.request('locationWhenInUse')
  return always === 'granted' || whenInUse === 'granted'
}

/** Tells the state of the location permission without asking the user. */
export const checkPermission = async (): Promise<PermissionResult> => {
  if (device.os !== 'ios') return permissions.check('locationCoarse')
  // Who allowed it only while the app is in use has "always" blocked, and needs no more.
  return (await permissions.check('locationWhenInUse')) === 'granted' ? 'granted' : permissions.check('locationAlways')
}
