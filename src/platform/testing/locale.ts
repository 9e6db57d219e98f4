/*
 * Gives callers a copy of separators that a test may change.
 */
import type { NumberSeparators } from '../locale'

export const fakeLocale: NumberSeparators = { decimal: '.', group: ',' }

export const numberSeparators: typeof import('../locale').numberSeparators = () => ({ ...fakeLocale })
