const native = async () => (await import('react-native-wifi-reborn')).default

export const WifiManager = {
  /** Name of the phone's network. May reject, or contain "unknown ssid", where the system keeps it back. */
  getCurrentWifiSSID: async (): Promise<string> => (await native()).getCurrentWifiSSID(),

  /** Resolves once the phone has taken the request, which can be before it is on the network. */
  connectToProtectedSSID: async (name: string, password: string, isWep: boolean): Promise<void> =>
    (await native()).connectToProtectedSSID(name, password, isWep, false),

  /** Joins an open network; iOS only. */
  connectToSSID: async (name: string): Promise<void> => (await native()).connectToSSID(name),
}
