/** A page that is being reloaded still holds the lock for a moment: that is no other tab. */
const PATIENCE = 500

let alone: Promise<void> | undefined

/** The first tab holds the lock until it is closed; then the browser hands it to the next one. */
const takeLock = () =>
  new Promise<void>(done => {
    // Browsers have locks on safe addresses only. Without them the wallet runs unguarded rather than not at all.
    if (!navigator.locks) return done()
    const holdForever = () => {
      done()
      return new Promise<never>(() => {})
    }
    navigator.locks.request('wallet', holdForever).catch(() => done())
  })

export const onlyRun: typeof import('./onlyRun').onlyRun = async onWait => {
  const timer = setTimeout(onWait, PATIENCE)
  await (alone ??= takeLock())
  clearTimeout(timer)
}
