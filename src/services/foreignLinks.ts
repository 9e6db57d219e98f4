import { linkingService } from './linkingService'

/**
 * Opens a link that a service or a record gave: web and mail addresses only, since a phone would open any app by its
 * scheme. Anything else ends in the toast of a link that can't be opened.
 */
export const openForeignLink = (url: unknown): void => {
  const address = typeof url === 'string' ? url.trim() : ''
  linkingService.openUrl(/^(https?:\/\/|mailto:)/i.test(address) ? address : '')
}
