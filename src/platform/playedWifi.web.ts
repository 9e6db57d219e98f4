const KEY = 'played-wifi'
const FIRST = 'Home'

let joined: string | undefined

/** The local network's Wi-Fi that this tab is on. Like a phone, it stays there when the app starts again. */
export const playedWifi = {
  get: (): string => {
    try {
      return joined ?? sessionStorage.getItem(KEY) ?? FIRST
    } catch {
      return FIRST
    }
  },
  set: (name: string): void => {
    joined = name
    try {
      sessionStorage.setItem(KEY, name)
    } catch {
      // Without storage it holds until the next start.
    }
  },
}
