/**
 * Opens addresses in a new tab once their scheme is found in a short list; requests for settings
 * pages reject.
 */
type Links = typeof import('./links')

const openable = ['http:', 'https:', 'mailto:', 'tel:']

export const canOpenUrl: Links['canOpenUrl'] = async url => {
  try {
    return openable.includes(new URL(url).protocol)
  } catch {
    return false
  }
}

export const openUrl: Links['openUrl'] = async url => {
  if (!(await canOpenUrl(url))) throw new Error('A browser can not open this address')
  window.open(url, '_blank', 'noopener,noreferrer')
}

const noSettings = () => Promise.reject(new Error('A browser has no settings page for the app'))

export const openSettings: Links['openSettings'] = noSettings
export const openLocationSource: Links['openLocationSource'] = noSettings
export const isLocationEnabled: Links['isLocationEnabled'] = async () => 'geolocation' in navigator
