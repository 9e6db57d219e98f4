/**
 * Answers from the browser's own online flag, without sending a request.
 */
export const isConnected: typeof import('./connectivity').isConnected = async () => navigator.onLine
