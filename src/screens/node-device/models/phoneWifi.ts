import { device } from '@/platform/device'
import { WifiManager } from '@/platform/wifi'
import { excuteWithTimeout } from '@/utils/async/wait'

/** The system may ask the user before it joins a network. */
const JOIN_SECONDS = 60

export const isHotspot = (name: string): boolean => name.includes('Node')

/** What a phone reports when it keeps the name back. */
export const isUnknownNetwork = (name: string): boolean => name.includes('unknown ssid')

/** Name of the phone's network; empty when it can't be read. */
export const getCurrentWifi = (): Promise<string> =>
  excuteWithTimeout(WifiManager.getCurrentWifiSSID(), 10).then(
    name => name || '',
    () => '',
  )

/** Asks the phone to join a network. It may get there only some time after this resolves. */
export const requestJoin = (name: string, password: string): Promise<void> =>
  excuteWithTimeout(
    device.os === 'ios' && !password
      ? WifiManager.connectToSSID(name)
      : WifiManager.connectToProtectedSSID(name, password, false),
    JOIN_SECONDS,
  )
