/** A browser has no such driver. */
export const useNativeDriver = false

export const animateNextLayout = (): void => {}
