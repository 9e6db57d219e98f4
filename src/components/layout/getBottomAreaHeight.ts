import { device } from '@/platform/device'

/** The height to keep free above the lower edge of a screen with a notch. */
export const getBottomAreaHeight = (): number => (device.hasNotch ? 34 : 0)
