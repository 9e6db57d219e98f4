/*
 * Turns the loose data of a push message into an `AppNotification` with a value in each field, so
 * that the code that opens or gathers messages needs no checks for missing ones.
 */
import { CONSTANT_COMMONS } from '@/constants/commons'

/** What a push message carries: texts under the server's names. */
export type NotificationData = Readonly<Record<string, string | boolean | number | undefined>>

export interface AppNotification {
  id: string
  title: string
  desc: string
  /** Seconds. */
  time: number
  type: string
  read: boolean
  tokenId: string
  /** Of the account that it concerns. */
  publicKey: string
  screen: string
  /** "a=1&b=2" */
  screenParams: string
}

export const normalizedData = (data: NotificationData): AppNotification => {
  // Takes the first truthy value among the names: `screenParams` counts when `ScreenParams` is
  // missing or empty. Without any, the result is an empty text, not 'undefined'.
  const text = (...names: string[]) => String(names.map(name => data[name]).find(Boolean) ?? '')
  return {
    id: text('ID'),
    title: text('Title'),
    desc: text('Content'),
    time: Number(data.CreatedAt) || Date.now() / 1000,
    type: text('TypeNotification'),
    read: data.IsRead === true || data.IsRead === 'true',
    tokenId: text('TokenID') || CONSTANT_COMMONS.QIV_TOKEN_ID,
    publicKey: text('PublicKey'),
    screen: text('Screen'),
    screenParams: text('ScreenParams', 'screenParams'),
  }
}
