import { CONSTANT_APP } from '@/constants/app'
import { ExHandler } from '@/errors/ExHandler'
import {
  configureNotifications,
  launchNotification,
  showNotification,
  type LocalNotification,
} from '@/platform/localNotifications'
import { onMessage, onMessageOpened, registerForMessages, subscribeToTopic, type PushMessage } from '@/platform/push'
import { startConfig } from '@/startConfig'
import { afterStart } from '@/utils/async/afterStart'
import { handleGetFunctionConfigs, showFeatureMessage } from '../state/feature-switches/featureConfig'
import { normalizedData, type AppNotification, type NotificationData } from './normalizedData'

/** The mounted wrapper, which can navigate. */
export interface Router {
  /** Opens a notification. */
  open: (notification: AppNotification) => Promise<void>
  /** Learns of each message that arrives while the app is open. */
  note: (notification: AppNotification) => void
}

let router: Router | undefined

/** Messages shown in this run. A service may deliver one message in two forms. */
const shown = new Map<string, NotificationData>()

const { FEATURES_TYPE_MAP, FEATURES_ROUTE_MAP } = CONSTANT_APP

const entry = (map: typeof FEATURES_TYPE_MAP, name: string) => (Object.hasOwn(map, name) ? map[name] : undefined)

/** Shows a message that arrives while the app is open. */
export const handleSendNotificationToSystem = async ({ data }: PushMessage): Promise<void> => {
  try {
    if (!data) return
    // Also of one that isn't shown: without an id, the next deposit of the same amount reads the same.
    router?.note(normalizedData(data))
    const { ID, Title, Content, message, title } = data
    const key = ID || JSON.stringify(data)
    if (shown.has(key)) return
    shown.set(key, data)
    await showNotification({ title: Title || message || '', body: Content || title || '', userInfo: data })
  } catch (error) {
    console.debug('PUSH NOTIFICATION ERROR', error)
  }
}

/** Opens what a notification is about, unless the server has switched that feature off. */
export const onNavigateNotification = async (data: NotificationData = {}): Promise<void> => {
  try {
    const stored = data.ID ? shown.get(String(data.ID)) : undefined
    const notification = normalizedData({ ...data, ...stored })
    const feature = entry(FEATURES_TYPE_MAP, notification.type) ?? entry(FEATURES_ROUTE_MAP, notification.screen)
    const { disabled, message } = feature ? await handleGetFunctionConfigs(feature) : {}
    if (disabled) showFeatureMessage(message)
    else await router?.open(notification)
  } catch (error) {
    new ExHandler(error).showErrorToast()
  }
}

const onTap = (notification?: LocalNotification): void => {
  if (!notification) return
  if (notification.userInteraction && router) void onNavigateNotification(notification.userInfo)
  notification.finish()
}

configureNotifications({ onNotification: onTap, requestPermissions: true })

/** Ends the listening of the last set-up, or each message would be handled twice after another. */
let stopListening = () => {}

/** Registers the phone and its topic, and starts to listen. Rejects where there is no push service. */
const setUp = async (): Promise<void> => {
  await registerForMessages()
  subscribeToTopic(startConfig.isMainnet ? 'all-production' : 'all-staging').catch(() => undefined)
  stopListening()
  const stops = [
    onMessage(message => void handleSendNotificationToSystem(message)),
    onMessageOpened(({ data }) => void (router && onNavigateNotification(data))),
  ]
  stopListening = () => stops.forEach(stop => stop())
  onTap(await launchNotification())
}

/** Makes the given router the one that opens notifications; gives a function that takes it off again. */
export const startPushMessages = (opened: Router) => {
  router = opened
  afterStart(() => setUp().catch(error => console.debug('PUSH MESSAGES', error)))
  return () => {
    if (router === opened) router = undefined
  }
}
