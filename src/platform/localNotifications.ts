import {
  addNotificationResponseReceivedListener,
  AndroidImportance,
  clearLastNotificationResponse,
  getLastNotificationResponse,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
  type Notification,
} from 'expo-notifications'
import { Platform } from 'react-native'
import { dataOf, isNewTap, isRemote } from './systemNotification'

export interface LocalNotification {
  id?: string
  title?: string
  body?: string
  /** Whatever `showNotification` was given under this name, or the record that a server's message carries. */
  userInfo?: Record<string, string>
  /** True when the user tapped it. */
  userInteraction: boolean
  /** Tells the system that the notification was dealt with and no new data was fetched. */
  finish: () => void
}

const CHANNEL = 'default'

const toLocal = (notification: Notification): LocalNotification => ({
  id: notification.request.identifier,
  title: notification.request.content.title ?? undefined,
  body: notification.request.content.body ?? undefined,
  userInfo: dataOf(notification),
  userInteraction: true,
  finish: clearLastNotificationResponse,
})

const askPermission = async () => {
  // Android asks only once there is a channel to show notifications in.
  if (Platform.OS === 'android') {
    await setNotificationChannelAsync(CHANNEL, { name: 'Notifications', importance: AndroidImportance.DEFAULT })
  }
  await requestPermissionsAsync()
}

/**
 * Sets the service up, once: taps reach `onNotification`, and the user is asked for the
 * permission to show notifications.
 */
export const configureNotifications = (options: {
  onNotification: (notification: LocalNotification) => void
  requestPermissions: boolean
}): void => {
  setNotificationHandler({
    // The app itself shows messages of the server that arrive while it is open.
    handleNotification: async notification => {
      const show = !isRemote(notification)
      return { shouldShowBanner: show, shouldShowList: show, shouldPlaySound: show, shouldSetBadge: false }
    },
  })
  addNotificationResponseReceivedListener(response => {
    // On iOS opened messages of the server have a listener of their own.
    if (Platform.OS === 'ios' && isRemote(response.notification)) return
    if (isNewTap(response)) options.onNotification(toLocal(response.notification))
  })
  if (options.requestPermissions) askPermission().catch(() => undefined)
}

/** Shows a notification that closes itself when tapped. */
export const showNotification = async (notification: {
  title: string
  body: string
  userInfo?: Record<string, string>
}): Promise<void> => {
  const { title, body, userInfo } = notification
  await scheduleNotificationAsync({
    content: { title, body, data: userInfo, autoDismiss: true },
    trigger: Platform.OS === 'android' ? { channelId: CHANNEL } : null,
  })
}

/** The notification whose tap started the app, if one did and it wasn't handed over already. */
export const launchNotification = async (): Promise<LocalNotification | undefined> => {
  const response = getLastNotificationResponse()
  return response && isNewTap(response) ? toLocal(response.notification) : undefined
}
