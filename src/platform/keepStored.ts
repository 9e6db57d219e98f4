/** To be called while there are keychains: asks the system not to drop them when the disk gets full. Phones never do. */
export const keepStored = (): void => {}
