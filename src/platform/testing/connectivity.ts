/**
 * Plays the network state in tests, read anew at each call.
 */
export const fakeNetwork = { connected: true }

export const isConnected: typeof import('../connectivity').isConnected = async () => fakeNetwork.connected
