/**
 * Reloads the page, which drops the script's memory and starts it anew.
 */
export const restartApp: typeof import('./restart').restartApp = () => window.location.reload()
