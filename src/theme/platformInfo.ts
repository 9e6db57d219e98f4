import { Platform } from 'react-native'

/** Both are false in a browser: where a choice is needed, test for iOS and take Android's value otherwise. */
export const isIOS = (): boolean => Platform.OS === 'ios'
export const isAndroid = (): boolean => Platform.OS === 'android'
