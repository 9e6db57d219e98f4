import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  getDevicePushTokenAsync,
  subscribeToTopicAsync,
  type Notification,
} from 'expo-notifications'
import { Platform } from 'react-native'
import { dataOf, isNewTap, isRemote } from './systemNotification'

/** What the server sends: a flat record of texts, and the texts of the notification if it has any. */
export interface PushMessage {
  data?: Record<string, string>
  title?: string
  body?: string
}

const toMessage = (notification: Notification): PushMessage => ({
  data: dataOf(notification),
  title: notification.request.content.title ?? undefined,
  body: notification.request.content.body ?? undefined,
})

/** The registration token of this phone; rejects where the system has no push service. */
export const getPushToken = async (): Promise<string> => String((await getDevicePushTokenAsync()).data)

/** Readies the phone for messages of the server. */
export const registerForMessages = async (): Promise<void> => {
  await getPushToken()
}

/** Topics exist on Android; elsewhere the server addresses phones by their token. */
export const subscribeToTopic = async (topic: string): Promise<void> => {
  if (Platform.OS === 'android') await subscribeToTopicAsync(topic)
}

/** Messages that arrive while the app is open, with or without texts to show. */
export const onMessage = (callback: (message: PushMessage) => void): (() => void) => {
  const subscription = addNotificationReceivedListener(notification => {
    if (isRemote(notification)) callback(toMessage(notification))
  })
  return () => subscription.remove()
}

/**
 * Messages that the system showed and the user opened. Only iOS tells them apart: on Android they
 * reach the tap callback of the local notifications.
 */
export const onMessageOpened = (callback: (message: PushMessage) => void): (() => void) => {
  if (Platform.OS !== 'ios') return () => undefined
  const subscription = addNotificationResponseReceivedListener(response => {
    if (isRemote(response.notification) && isNewTap(response)) callback(toMessage(response.notification))
  })
  return () => subscription.remove()
}
