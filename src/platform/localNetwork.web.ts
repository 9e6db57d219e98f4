/**
 * The local network serves the browser app itself, so its address is the page's own origin.
 * The hot-reload server is another origin: there the build names the local network.
 */
export const localNetwork: typeof import('./localNetwork').localNetwork = () =>
  (process.env.EXPO_PUBLIC_LOCAL_NETWORK || globalThis.location?.origin || 'http://localhost:8100').replace(/\/+$/, '')
