/** Animations run outside the script thread. */
export const useNativeDriver = true
