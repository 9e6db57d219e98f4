import { browserServices } from '@/settings'
import { device } from './device.web'
import { sha256Hex } from './hash.web'
import type { PushMessage } from './push'

type Push = typeof import('./push')

// The local network plays the push service: messages arrive as a stream of events, for the topics
// and the token named in its address.
const topics = new Set<string>()
const listeners = new Set<(message: PushMessage) => void>()
let stream: EventSource | undefined

/** Not the device id itself: that one opens a session, and this token stands in the stream's address. */
export const getPushToken: Push['getPushToken'] = async () => `browser-${await sha256Hex(await device.uniqueId())}`

const listen = async () => {
  const query = new URLSearchParams({ device: await getPushToken() })
  topics.forEach(topic => query.append('topic', topic))
  stream?.close()
  stream = new EventSource(`${browserServices.push}/events?${query}`)
  stream.addEventListener('push', ({ data }: MessageEvent<string>) => {
    const message = JSON.parse(data) as PushMessage
    listeners.forEach(listener => listener(message))
  })
}

export const registerForMessages: Push['registerForMessages'] = listen

export const subscribeToTopic: Push['subscribeToTopic'] = async topic => {
  if (topics.has(topic)) return
  topics.add(topic)
  await listen()
}

export const onMessage: Push['onMessage'] = callback => {
  listeners.add(callback)
  return () => void listeners.delete(callback)
}

/** In a browser only the app itself shows messages. */
export const onMessageOpened: Push['onMessageOpened'] = () => () => undefined
