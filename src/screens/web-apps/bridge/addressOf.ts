import { originOf } from '@/platform/originOf'

/** A route's parameter as a page's address: a push message can put anything there. */
export const addressOf = (parameter: unknown): string => (typeof parameter === 'string' ? parameter : '')

/**
 * The site of a page, for the user to read: the address itself could make it look like another. Where it is longer than
 * the room for it, the end tells whose it is.
 */
export const siteOf = (url: string, room: number): string => {
  const site = originOf(url) ?? url
  if (site.length <= room) return site
  const host = site.replace(/^https?:\/\//, '')
  return host.length > room ? `…${host.slice(-room)}` : host
}
