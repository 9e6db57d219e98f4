import { requestDatabase } from './databaseLock.web'
import { shutDatabase } from './keyValueStore.web'

const LOCK = 'wallet'
/** The page before a reload still holds the lock for a moment: that is no other tab. */
const PATIENCE = navigator.locks ? 500 : 1500
/** In this time a tab that was reloaded is back. It goes on before those that wait. */
const RELOAD = 2000

const pause = (time: number) => new Promise(done => setTimeout(done, time))

/** Browsers have locks on safe addresses only. */
const request: typeof requestDatabase = (...asked) =>
  navigator.locks ? navigator.locks.request(...asked) : requestDatabase(...asked)

// A page that the browser kept for the way back may have lost the lock meanwhile. It starts anew, and runs on until then.
window.addEventListener('pageshow', ({ persisted }) => {
  if (!persisted) return
  shutDatabase()
  window.location.reload()
})

/** Takes the lock for as long as the tab is open, if nobody has it. */
const take = () =>
  new Promise<boolean>(done => {
    const keep = (lock: object | null) => {
      done(!!lock)
      // Only the browser takes it back: a page that is closed runs on for a moment.
      return lock ? new Promise<never>(() => {}) : undefined
    }
    // Refused where the user lets the page store nothing: the wallet itself says what is wrong then, not another tab.
    request(LOCK, { ifAvailable: true }, keep).catch(() => done(true))
  })

let firstTry: Promise<boolean> | undefined

/** Makes the first try for the lock ahead of `onlyRun`. */
export const askForTurn = (): void => {
  firstTry ??= take()
}

/** Resolves as soon as the tab is in front, or put aside. */
const until = (state: DocumentVisibilityState) =>
  new Promise<void>(done => {
    const look = () => {
      if (document.visibilityState !== state) return
      document.removeEventListener('visibilitychange', look)
      done()
    }
    document.addEventListener('visibilitychange', look)
    look()
  })

/** Ends early when the tab is put aside: one that the system suspends would be given the lock and keep it from all. */
const untilFree = async () => {
  const aside = new AbortController()
  void until('hidden').then(() => aside.abort())
  await request(LOCK, { signal: aside.signal }, () => undefined).catch(() => undefined)
}

const waitForTurn = async (onWait: () => void) => {
  let isWaiting = false
  const timer = setTimeout(() => {
    isWaiting = true
    onWait()
  }, PATIENCE)
  for (let attempt = firstTry ?? take(); !(await attempt); attempt = take()) {
    await untilFree()
    if (isWaiting) await pause(RELOAD)
    await until('visible')
  }
  clearTimeout(timer)
}

let turn: Promise<void> | undefined

export const onlyRun: typeof import('./onlyRun').onlyRun = async onWait => {
  // In another page's frame the wallet never starts, even where its server lets it be framed.
  if (window.top !== window) await new Promise<never>(() => {})
  await (turn ??= waitForTurn(onWait))
}
