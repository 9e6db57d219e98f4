import type { RootState } from './state'

/** Whether the wallet is locked behind a passcode. */
export const hasPasscode = (state: RootState): boolean => Boolean((state as { pin?: { pin?: string } }).pin?.pin)
