import { showWarning } from '@/services/toast'

export type OnData = (text: string) => void

export interface ScannerHost {
  open: (onData: OnData) => void
  close: () => void
}

let host: ScannerHost | undefined

/** Makes the given host the one that scans; the latest wins. Gives a function that takes it off again. */
export const setScannerHost = (mounted: ScannerHost) => {
  host = mounted
  return () => {
    if (host === mounted) host = undefined
  }
}

const warn = () => showWarning('Please make sure the app has access to your camera and try again.')

/** Reads one QR code over the current screen and hands its text over. */
export const openQrScanner = (onData: OnData): void => (host ? host.open(onData) : warn())

/** Closes the scanner without a code. */
export const closeQrScanner = (): void => (host ? host.close() : warn())
