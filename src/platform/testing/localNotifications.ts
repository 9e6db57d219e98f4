/*
 * Keeps notifications in memory: what the app shows is recorded, and a tap made by a test runs the
 * callback that the app configured last. Taps and the launch notification both pass through
 * `complete`, which adds the `finish` that counts.
 */
import type { LocalNotification } from '../localNotifications'

type LocalNotifications = typeof import('../localNotifications')

/**
 * Unset until the app configures notifications; a tap before that is dropped without an error.
 */
let onNotification: ((notification: LocalNotification) => void) | undefined

export const notificationCentre = {
  shown: [] as { title: string; body: string; userInfo?: Record<string, string> }[],
  /** Notifications that the app reported as dealt with. */
  finished: 0,
  /** The one whose tap started the app. */
  launch: undefined as Omit<LocalNotification, 'finish'> | undefined,
  /** The user taps a notification. */
  tap: (notification: Omit<LocalNotification, 'finish' | 'userInteraction'>) =>
    onNotification?.(complete({ ...notification, userInteraction: true })),
}

const complete = (notification: Omit<LocalNotification, 'finish'>): LocalNotification => ({
  ...notification,
  finish: () => {
    notificationCentre.finished += 1
  },
})

export const configureNotifications: LocalNotifications['configureNotifications'] = options => {
  onNotification = options.onNotification
}

export const showNotification: LocalNotifications['showNotification'] = async notification => {
  notificationCentre.shown.push(notification)
}

/**
 * Reading doesn't clear the launch notification, so a second call yields it again.
 */
export const launchNotification: LocalNotifications['launchNotification'] = async () =>
  notificationCentre.launch && complete(notificationCentre.launch)
