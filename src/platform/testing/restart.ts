/**
 * Counts the restarts asked for; the test itself runs on.
 */
export const restarts = { count: 0 }

export const restartApp: typeof import('../restart').restartApp = () => {
  restarts.count += 1
}
