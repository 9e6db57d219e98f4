import { localNetwork } from './localNetwork'
import { playedWifi } from './playedWifi.web'

/** The machines are played by the local network, which must be told the Wi-Fi that the browser is on. */
export const lanUrl: typeof import('./lan').lanUrl = (host, port) =>
  [`${localNetwork()}/devices/lan`, ...[playedWifi.get(), host, port].map(encodeURIComponent)].join('/')
