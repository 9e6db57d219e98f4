/** Lets the screen draw and answer touches between two slices of work. */
export const pause = (milliseconds = 0): Promise<void> => new Promise(resolve => setTimeout(resolve, milliseconds))
