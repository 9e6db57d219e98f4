import { frameSize } from '@/platform/screenFrame'

export interface KeypadSize {
  /** Diameter of a key. */
  key: number
  /** On every side of a key. */
  gap: number
  /** Above and below the circles. */
  circlesGap: number
}

export const keypadSize = ({ width, height } = frameSize()): KeypadSize => {
  if (width > 400) return { key: height > 760 ? 80 : 70, gap: 20, circlesGap: 45 }
  return height < 600 ? { key: 60, gap: 10, circlesGap: 30 } : { key: 60, gap: 20, circlesGap: 45 }
}
