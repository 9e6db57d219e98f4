import { hasServicesEnabledAsync } from 'expo-location'
import { Linking, Platform } from 'react-native'

/** Whether some app can open the address. */
export const canOpenUrl = (url: string): Promise<boolean> => Linking.canOpenURL(url)

export const openUrl = async (url: string): Promise<void> => {
  await Linking.openURL(url)
}

/** Opens the app's own page in the phone's settings. */
export const openSettings = (): Promise<void> => Linking.openSettings()

/** Opens the page where location services are switched on. */
export const openLocationSource = (): Promise<void> =>
  Platform.OS === 'android' ? Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS') : Linking.openSettings()

/** Whether location services are switched on. */
export const isLocationEnabled = (): Promise<boolean> => hasServicesEnabledAsync()
