import { closeDatabase, openDatabase } from './keyValueStore.web'

const LOCK = 'wallet'
/** The page before a reload still holds the lock for a moment: that is no other tab. Nor is a slow disk. */
const PATIENCE = navigator.locks ? 500 : 1500
/** In this time a tab that was reloaded is back. It goes on before those that wait. */
const RELOAD = 2000

const pause = (time: number) => new Promise(done => setTimeout(done, time))

/** Takes the lock for as long as the tab is open, if nobody has it. */
const takeLock = () =>
  new Promise<boolean>(done => {
    const keep = (lock: Lock | null) => {
      done(!!lock)
      return lock ? new Promise<never>(() => {}) : undefined
    }
    // Refused where the user lets the page store nothing: the wallet itself says what is wrong then, not another tab.
    navigator.locks.request(LOCK, { ifAvailable: true }, keep).catch(() => done(true))
  })

/** Browsers have locks on safe addresses only. Elsewhere the open database is the lock, and has to be waited for. */
const takeDatabase = async () => {
  const asked = Date.now()
  await openDatabase()
  if (Date.now() - asked < PATIENCE) return true
  await closeDatabase()
  return false
}

const take = () => (navigator.locks ? takeLock() : takeDatabase().catch(() => true))

let firstTry: Promise<boolean> | undefined

/** Makes the first try for the lock ahead of `onlyRun`. */
export const askForTurn = (): void => {
  firstTry ??= take()
}

const untilFree = () => navigator.locks?.request(LOCK, () => undefined)

const waitForTurn = async (onWait: () => void) => {
  let isWaiting = false
  const timer = setTimeout(() => {
    isWaiting = true
    onWait()
  }, PATIENCE)
  for (let attempt = firstTry ?? take(); !(await attempt); attempt = take()) {
    await untilFree()
    if (isWaiting) await pause(RELOAD)
  }
  clearTimeout(timer)
}

let turn: Promise<void> | undefined

export const onlyRun: typeof import('./onlyRun').onlyRun = async onWait => {
  // In another page's frame the wallet never starts, even where its server lets it be framed.
  if (window.top !== window) await new Promise<never>(() => {})
  await (turn ??= waitForTurn(onWait))
}
