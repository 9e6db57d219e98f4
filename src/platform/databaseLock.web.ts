/** After this time without an answer another tab is in the way, not a slow disk. */
const PATIENCE = 1500

/** The connection that is the lock. A browser may close one that nothing refers to. */
let held: IDBDatabase | undefined

/**
 * What `navigator.locks.request` does, for addresses where browsers don't offer it. The lock is an open database: it
 * takes a new version only while no other tab has it open, and the browser closes it when a tab ends, however it ends.
 * Each request is made in a frame, since nothing but the end of its page withdraws one.
 */
export const requestDatabase = async (
  name: string,
  { ifAvailable, signal }: LockOptions,
  keep: (lock: object | null) => Promise<unknown> | undefined,
): Promise<unknown> => {
  const frame = document.createElement('iframe')
  frame.hidden = true
  await new Promise(loaded => {
    frame.onload = loaded
    document.documentElement.append(frame)
  })

  /** Gives nothing where another tab is in the way or was faster. */
  const connect = (version?: number) =>
    new Promise<IDBDatabase | undefined>((resolve, reject) => {
      const giveUp = () => resolve(undefined)
      const request = frame.contentWindow!.indexedDB.open(name, version)
      request.onupgradeneeded = () => (held = request.result)
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => (request.error?.name === 'VersionError' ? giveUp() : reject(request.error))
      signal?.addEventListener('abort', giveUp)
      if (!ifAvailable) return
      request.onblocked = giveUp
      setTimeout(giveUp, PATIENCE)
    })

  try {
    const former = await connect()
    former?.close()
    const own = former && (await connect(former.version + 1))
    if (!own || own !== held) return await keep(null)
    // Another tab may have the lock now.
    own.onclose = () => window.location.reload()
    // Nothing that waits goes on in a page that was left, though the browser may keep it for the way back.
    window.addEventListener('pagehide', () => frame.remove())
    return await keep(own)
  } finally {
    frame.remove()
  }
}
