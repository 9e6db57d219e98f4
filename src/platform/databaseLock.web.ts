/** After this time without an answer another tab is in the way, not a slow disk. */
const PATIENCE = 1500

type Answer = 'taken' | 'missed' | 'blocked' | 'lost' | 'refused'

/**
 * Asks for the database's next version and keeps it open. A browser may close one that nothing refers to. The clock runs
 * here as well: the page is busy while it starts, and would count that time. Who doesn't want to wait gives up here too,
 * since the page may be suspended before it hears of it, and would then be given the lock and keep it from all.
 */
const workOf = (ifAvailable: boolean) => `
  const giveUp = () => {
    postMessage('blocked')
    if (${ifAvailable}) close()
  }
  const timer = setTimeout(giveUp, ${PATIENCE})
  let held
  const open = version => new Promise((resolve, reject) => {
    const request = indexedDB.open(name, version)
    request.onupgradeneeded = () => { held = request.result }
    request.onblocked = giveUp
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
  const take = async () => {
    const former = await open()
    former.close()
    const own = await open(former.version + 1)
    clearTimeout(timer)
    own.onclose = () => postMessage('lost')
    return own === held ? 'taken' : 'missed'
  }
  take().catch(error => error.name === 'VersionError' ? 'missed' : 'refused').then(answer => postMessage(answer))
`

/**
 * What `navigator.locks.request` does, for addresses where browsers don't offer it. The lock is an open database: it
 * takes a new version only while no other tab has it open, and the browser closes it when a tab ends, however it ends.
 * Each request is made in a worker, since nothing but the end of its thread withdraws one in every browser.
 */
export const requestDatabase = async (
  name: string,
  { ifAvailable, signal }: LockOptions,
  keep: (lock: object | null) => Promise<unknown> | undefined,
): Promise<unknown> => {
  if (signal?.aborted) return undefined
  const source = URL.createObjectURL(new Blob([workOf(!!ifAvailable)], { type: 'text/javascript' }))
  const worker = new Worker(source, { name })
  // Some browsers halt the worker of a page that they keep for the way back, and it would hold up everybody. The listener
  // also refers to the worker, which a browser might end otherwise.
  window.addEventListener('pagehide', ({ persisted }) => persisted && worker.terminate())
  try {
    const answer = await new Promise<Answer>(resolve => {
      worker.onmessage = ({ data }: MessageEvent<Answer>) => {
        // Another tab may have the lock now.
        if (data === 'lost') window.location.reload()
        else if (data !== 'blocked' || ifAvailable) resolve(data)
      }
      worker.onerror = () => resolve('refused')
      signal?.addEventListener('abort', () => resolve('missed'))
    })
    if (answer === 'refused') throw new Error('The browser refused to open a database.')
    return await keep(answer === 'taken' ? worker : null)
  } finally {
    worker.terminate()
    URL.revokeObjectURL(source)
  }
}
