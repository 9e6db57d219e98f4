/** Works on every entry: one that fails is reported and doesn't hold up the others. */
export const each = <T>(entries: T[], work: (entry: T) => void): void => {
  for (const entry of entries) {
    try {
      work(entry)
    } catch (error) {
      console.error('A request could not go on and is tried again later:', error)
    }
  }
}
