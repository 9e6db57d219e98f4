import { frameSize } from '@/platform/screenFrame'

const frame = frameSize()

/** Size of the window when the app started; turning or resizing it later changes nothing here. */
export const ScreenWidth = frame.width
export const ScreenHeight = frame.height
