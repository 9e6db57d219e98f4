import type { Context, MiddlewareHandler } from 'hono'

// The wallet and all other pages of the local network have one origin, and the wallet's storage belongs to that origin.

/** Without `allow-same-origin`: the page gets an origin that nothing else has, in a frame and in a tab of its own. */
const SANDBOX = 'sandbox allow-scripts allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox'

const WALLET_HEADERS = {
  'Content-Security-Policy': "frame-ancestors 'none'",
  // A page that opened the wallet, or was opened from it, keeps no hold on its tab.
  'Cross-Origin-Opener-Policy': 'same-origin',
}

const walletAnswers = new WeakSet<Context>()

/** Lets this answer keep the origin. For the wallet's own files and nothing else. */
export const markAsWallet = (c: Context): void => void walletAnswers.add(c)

/** Sandboxes every answer that isn't marked, whatever its type: a picture can hold a script too. */
export const isolation: MiddlewareHandler = async (c, next) => {
  await next()
  const headers = walletAnswers.has(c) ? WALLET_HEADERS : { 'Content-Security-Policy': SANDBOX }
  // Appended: a page's own policy holds beside this one, never in its place.
  for (const [name, value] of Object.entries(headers)) c.header(name, value, { append: true })
}
