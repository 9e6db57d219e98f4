/**
 * Stands in for the phone's links: opening an address or a settings page only adds an entry to one
 * shared list, and the two yes-or-no questions are answered from members that a test may replace.
 */
type Links = typeof import('../links')

export const fakeLinks = {
  /** Addresses and settings pages that were opened, in order. */
  opened: [] as string[],
  canOpen: (_url: string): boolean => true,
  locationEnabled: true,
}

const open = async (page: string) => void fakeLinks.opened.push(page)

export const canOpenUrl: Links['canOpenUrl'] = async url => fakeLinks.canOpen(url)
export const openUrl: Links['openUrl'] = open
export const openSettings: Links['openSettings'] = () => open('settings')
export const openLocationSource: Links['openLocationSource'] = () => open('location source')
export const isLocationEnabled: Links['isLocationEnabled'] = async () => fakeLinks.locationEnabled
