import { routeNames } from '@/constants/routeNames'
import * as links from '@/platform/links'
import { navigationService } from './navigationService'
import { showError } from './toast'

const open = async (url: string): Promise<void> => {
  if (typeof url !== 'string' || !url || !(await links.canOpenUrl(url))) throw new Error('No app opens this address.')
  await links.openUrl(url)
}

/** Opens the address outside the app. Gives no result; a failure ends in an error toast. */
const openUrl = (url: string): void => {
  open(url).catch(() => showError('Can not open this URL, please try again'))
}

/** Shows the address in the community web view. */
const openCommunityUrl = (uri: string): void => navigationService.navigate(routeNames.Community, { uri })

/** The app's own page in the phone's settings. */
const openSettings = (): void => {
  links.openSettings().catch(error => console.debug('OPEN SETTINGS', error))
}

export const linkingService = { openUrl, openCommunityUrl, openSettings, openLocation: links.openLocationSource }
