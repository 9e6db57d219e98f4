import type { PushMessage } from '../push'

type Push = typeof import('../push')

const received = new Set<(message: PushMessage) => void>()
const opened = new Set<(message: PushMessage) => void>()

const listen = (to: typeof received) => (callback: (message: PushMessage) => void) => {
  to.add(callback)
  return () => void to.delete(callback)
}

export const pushService = {
  /** When set, the phone has no push service. */
  error: undefined as Error | undefined,
  /** The request for the token is never answered. */
  isSilent: false,
  topics: [] as string[],
  /** A message arrives while the app is open. */
  receive: (message: PushMessage) => received.forEach(callback => callback(message)),
  /** The user opens a message that the system showed. */
  open: (message: PushMessage) => opened.forEach(callback => callback(message)),
}

export const getPushToken: Push['getPushToken'] = async () => {
  if (pushService.error) throw pushService.error
  return pushService.isSilent ? new Promise(() => {}) : 'push-token'
}

export const registerForMessages: Push['registerForMessages'] = async () => {
  await getPushToken()
}

export const subscribeToTopic: Push['subscribeToTopic'] = async topic => {
  pushService.topics.push(topic)
}

export const onMessage: Push['onMessage'] = listen(received)
export const onMessageOpened: Push['onMessageOpened'] = listen(opened)
