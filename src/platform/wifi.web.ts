import { http } from './http'
import { localNetwork } from './localNetwork'
import { playedWifi } from './playedWifi.web'

/** A browser has no say in Wi-Fi: it joins the networks that the local network plays. */
const join = async (name: string, password: string) => {
  const { data } = await http.post<{ joined?: boolean; reason?: string } | null>(
    `${localNetwork()}/devices/wifi/join`,
    { name, password },
    { timeout: 15_000 },
  )
  if (!data?.joined) throw new Error(data?.reason || `Could not connect to ${name}`)
  playedWifi.set(name)
}

export const WifiManager: typeof import('./wifi').WifiManager = {
  getCurrentWifiSSID: async () => playedWifi.get(),
  connectToProtectedSSID: join,
  connectToSSID: name => join(name, ''),
}
