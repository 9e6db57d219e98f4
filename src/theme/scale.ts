import { frameSize } from '@/platform/screenFrame'

/** The screen that the layouts were drawn for. */
const REFERENCE = { width: 375, height: 812 }

/** Scales a length by the height of this device's window. */
export const scaleInApp = (size: number): number => (size * frameSize().height) / REFERENCE.height

/** Scales a length by the width of this device's window. */
export const widthScale = (size: number): number => (size * frameSize().width) / REFERENCE.width
