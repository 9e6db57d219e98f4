/** For work that nobody waits for. Each piece tells the user of its own failures; what is left is logged. */
export const inBackground = (...works: Promise<unknown>[]): void => {
  for (const work of works) work.catch(error => console.debug('Background work failed', error))
}
