import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { userMessages } from '@/errors/userMessages'

export type ToastKind = 'success' | 'error' | 'info' | 'warning'

export interface ToastOptions {
  /** How long the message stays at full opacity, in ms; 3,000 when left out or 0. */
  duration?: number
  containerStyle?: StyleProp<ViewStyle>
  icon?: ReactNode
  closeIconProps?: Record<string, unknown>
  messageStyle?: StyleProp<TextStyle>
}

/** Draws the messages. A message without a kind has a plain look that its options decide. */
export type ToastHost = (toast: { kind?: ToastKind; message: string; options: ToastOptions }) => void

let activeHost: ToastHost | undefined

/** Makes the given host the one that draws; the latest wins. Gives a function that takes it off again. */
export const setToastHost = (host: ToastHost) => {
  activeHost = host
  return () => {
    if (activeHost === host) activeHost = undefined
  }
}

/** Messages come from services too, whatever their type says, and the host is drawn outside every screen. */
const textOf = (message: unknown): string => {
  if (typeof message === 'string' || typeof message === 'number') return String(message)
  return message ? 'Something went wrong.' : ''
}

const shower =
  (kind?: ToastKind) =>
  (message: string, options?: ToastOptions): void =>
    activeHost?.({ kind, message: textOf(message), options: options && typeof options === 'object' ? options : {} })

// Without a host these do nothing: a message isn't kept for later.
export const show = shower()
export const showSuccess = shower('success')
export const showError = shower('error')
export const showInfo = shower('info')
export const showWarning = shower('warning')

userMessages.showError = showError
userMessages.showWarning = showWarning
