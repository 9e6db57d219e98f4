/*
 * Gives each web view on the screen a browser page and carries messages between the two. Each
 * layout calls update, which compares the views with the map of pages; open loads a page and
 * reports its events to the view, and command runs the app's calls on it. The map also tells an
 * opening page whether its view still exists.
 */
import type { Page } from 'playwright-core'
import type { Device } from './device'
import type { Command, NativeView, SendEvent } from './nativeViews'

interface Source {
  uri?: string
  html?: string
  baseUrl?: string
}

const commands: Record<string, (page: Page, text: string) => Promise<unknown>> = {
  postMessage: (page, text) => page.evaluate(data => void dispatchEvent(new MessageEvent('message', { data })), text),
  injectJavaScript: (page, text) => page.evaluate(text),
  reload: page => page.reload(),
  goBack: page => page.goBack(),
}

/** The web views of an app: pages of a real browser. */
export const createWebViews = ({ browser }: Device, send: SendEvent) => {
  /** By the tags of their views; undefined while they open. */
  const pages = new Map<number, Page | undefined>()

  const open = async (view: NativeView): Promise<void> => {
    // Takes the tag before the first wait, or the next update would open a second page for the
    // same view.
    pages.set(view.tag, undefined)
    const page = await (await browser()).newPage()
    page.setDefaultTimeout(60_000)
    // The view went while the page was being made. Nobody else knows this page yet, so it is
    // closed here.
    if (!pages.has(view.tag)) return page.close()
    pages.set(view.tag, page)

    const tell = (name: string, event = {}) =>
      send(view, name, { url: page.url(), title: '', canGoBack: false, canGoForward: false, loading: false, ...event })
    await page.exposeFunction('tellPhone', (data: string) => tell('topMessage', { data }))
    // Both the function and this script must be in place before the page is loaded; the script
    // then runs again in each new document, also after a reload.
    await page.addInitScript('ReactNativeWebView = { postMessage: text => tellPhone(String(text)) }')
    page.on('load', () => {
      tell('topLoadingFinish')
      void page.evaluate(String(view.props['injectedJavaScript'] ?? '')).catch(() => {})
    })
    tell('topLoadingStart', { loading: true, navigationType: 'other' })

    const { uri, html, baseUrl } = (view.props['newSource'] ?? view.props['source']) as Source
    const address = uri ?? baseUrl!
    // Given HTML is served once as the answer for the base address, so the page has that address
    // as its origin.
    if (html !== undefined)
      await page.route(address, route => route.fulfill({ contentType: 'text/html', body: html }), { times: 1 })
    await page.goto(address).catch(error => tell('topLoadingError', { description: String(error), code: -1 }))
  }

  const command: Command = ({ tag }, name, args) => {
    const page = pages.get(tag)
    // Commands for a page that is still opening, and those without an entry above, are dropped.
    if (page) void commands[name]?.(page, String(args[0])).catch(() => {})
  }

  return {
    command,
    pages: () => [...pages.values()].filter(page => !!page),
    /** Opens and closes pages as the views come and go. */
    update: (views: ReadonlyMap<number, NativeView>) => {
      // The phone may end while one opens or closes.
      for (const view of views.values())
        if (view.type === 'RNCWebView' && !pages.has(view.tag)) void open(view).catch(() => {})
      for (const [tag, page] of pages)
        if (!views.has(tag)) {
          // For a page that is still opening there is nothing to close yet; open finds its tag
          // missing and closes it.
          pages.delete(tag)
          void page?.close().catch(() => {})
        }
    },
  }
}
