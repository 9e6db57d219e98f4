/**
 * Three fixed spacing steps in multiples of 15, not scaled to the window.
 */
export const SPACING = { small: 15, medium: 30, large: 45 } as const
