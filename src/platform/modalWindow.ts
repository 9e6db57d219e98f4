import { Platform } from 'react-native'

/**
 * The least time between two changes of windows, in milliseconds; 0 where windows don't get in each other's way. iOS may
 * refuse two in one turn, and the toolkit never asks again.
 */
export const WINDOWS_APART = Platform.OS === 'ios' ? 100 : 0

/** Takes the keyboard from what lies under a window that opens. A phone does that by itself. */
export const leaveFocus = (): void => {}

/** What a browser does once a window has opened. On a phone a screen reader begins with the window's first text. */
export const nameWindow: (() => void) | undefined = undefined
