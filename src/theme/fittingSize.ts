import { FONT } from './font'

/** A digit's width as a share of the type's size. */
const DIGIT_WIDTH = 0.62

/** A long amount is set smaller, as far as that stays easy to read, before it is cut or broken. */
export const fittingSize = (width: number, text: string, largest: number): number =>
  Math.max(FONT.SIZE.small, Math.min(largest, Math.floor(width / DIGIT_WIDTH / text.length)))
