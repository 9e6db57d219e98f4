import type { Notification, NotificationResponse } from 'expo-notifications'

/** Whether the server sent it, rather than the app itself. */
export const isRemote = ({ request: { trigger } }: Notification): boolean =>
  trigger !== null && 'type' in trigger && trigger.type === 'push'

/** The record that came with a notification: texts under names of the sender's choice. */
export const dataOf = ({ request: { content, trigger } }: Notification): Record<string, string> | undefined => {
  // iOS keeps what a push service sent beside the system's own part, not in the content.
  const sent = trigger !== null && 'payload' in trigger ? trigger.payload : undefined
  const record = { ...sent, ...content.data }
  const texts = Object.entries(record).filter((entry): entry is [string, string] => typeof entry[1] === 'string')
  return texts.length ? Object.fromEntries(texts) : undefined
}

const routed = new Set<string>()

/** A tap that starts the app arrives twice: as an event, and as the response that launched it. */
export const isNewTap = ({ notification: { date, request } }: NotificationResponse): boolean => {
  const tap = `${request.identifier} ${date}`
  if (routed.has(tap)) return false
  routed.add(tap)
  return true
}
