/*
 * Fixed border, button and input sizes, joined by the height-based scaling function.
 */
import { scaleInApp } from './scale'

export const DECOR = {
  scaleInApp,
  borderRadiusBorder: 4,
  borderWidth: 0.5,
  buttonHeight: 44,
  inputHeight: 40,
} as const
