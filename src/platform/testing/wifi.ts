export const fakeWifi = {
  current: 'Home',
  /** Networks in reach, with their passwords. */
  networks: { Home: 'home-secret' } as Record<string, string>,
  /** Every request to join, also the refused ones. */
  joins: [] as { name: string; password: string }[],
}

const join = async (name: string, password: string) => {
  fakeWifi.joins.push({ name, password })
  if (fakeWifi.networks[name] !== password) throw new Error(`Timeout connecting to ${name}`)
  fakeWifi.current = name
}

export const WifiManager: typeof import('../wifi').WifiManager = {
  getCurrentWifiSSID: async () => fakeWifi.current,
  connectToProtectedSSID: join,
  connectToSSID: name => join(name, ''),
}
