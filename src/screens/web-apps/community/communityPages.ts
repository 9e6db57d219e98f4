import { MAIN_WEBSITE } from '@/constants/configs'

/** What a page says when it moved on without a load. */
export const MOVED = 'navigationStateChange'

/** Runs in each page: pages that move through their history without a load would otherwise go unnoticed. */
export const reportMoves = `(function () {
  var report = function () { window.ReactNativeWebView.postMessage('${MOVED}') }
  ;['pushState', 'replaceState'].forEach(function (name) {
    var own = history[name]
    history[name] = function () {
      var result = own.apply(history, arguments)
      report()
      return result
    }
  })
  window.addEventListener('popstate', report)
})()
true`

/** As many letters as the header has room for. */
const MAX_HOST = 24

const hostOf = (url: string): string => {
  try {
    return new URL(url).host
  } catch {
    return ''
  }
}

/** Whether an address belongs to the community site; one that only mentions the site doesn't. */
export const isCommunityPage = (url: string): boolean =>
  url.startsWith(MAIN_WEBSITE) && /^([/?#]|$)/.test(url.slice(MAIN_WEBSITE.length))

/** The title above a page. Any other site shows its host; of a long one the end, which tells whose it is. */
export const titleOfPage = (url: string): string => {
  if (!url || url === 'about:blank' || isCommunityPage(url)) return 'Community'
  const host = hostOf(url) || 'Unknown site'
  return host.length > MAX_HOST ? `…${host.slice(-MAX_HOST)}` : host
}
