/** Short-lived values of this run: server answers and derived data. Nothing is written to the phone. */
interface Entry {
  data: unknown
  /** Wall-clock time in ms. */
  cachedAt: number
  /** In ms. */
  lifetime: number
}

export const caches = new Map<string, Entry>()

interface Request {
  answer: Promise<unknown>
  /** Wall-clock time in ms. */
  startedAt: number
}

const underWay = new Map<string, Request>()

/** One that takes longer, in ms, may hang on a connection that is gone: others don't wait for it alone. */
const SHARED_FOR = 5000

/** Lifetime of an entry when the caller names none, in ms. */
export const EXPIRED_TIME = 40_000

export const KEYS = {
  PoolConfig: 'pool-configs',
  PoolUserData: (id: string | number) => `pool-data-${id}`,
  PoolHistory: (id: string | number) => `pool-history-${id}`,
  DAppAddress: 'dapp-address',
  FeatureConfigs: 'feature-configs',
  SDXSTATE: 'sdxstate',
  /** Followed by "-" and the page number. */
  SHADEDEX_HISTORY: 'history-shadedex-trade',
  SHADE_TOKEN: 'shadetoken',
  SHADE_CUSTOM_TOKEN: 'shadecustomtoken',
} as const

/** A request under way for the key is older than this value: its answer won't replace it. */
export const cache = (key: string, data: unknown, lifetime: number): void => {
  underWay.delete(key)
  caches.set(key, { data, cachedAt: Date.now(), lifetime })
}

/** The value itself, not a copy: who changes it changes the cached one. Null when absent or expired. */
export const getCache = <Value>(key: string): Value | null => {
  const entry = caches.get(key)
  if (!entry) return null
  const age = Date.now() - entry.cachedAt
  // One from the future is of unknown age: the clock was set back, and would keep it until then.
  return age >= 0 && age < entry.lifetime ? (entry.data as Value) : null
}

const request = async <Value>(
  key: string,
  fetch: () => Value | Promise<Value>,
  lifetime: number,
  isKept: (value: Value) => boolean,
): Promise<Value> => {
  const answer = new Promise<Value>(resolve => resolve(fetch()))
  const own = { answer, startedAt: Date.now() }
  underWay.set(key, own)
  try {
    const value = await answer
    if (underWay.get(key) === own && isKept(value)) cache(key, value, lifetime)
    return value
  } finally {
    if (underWay.get(key) === own) underWay.delete(key)
  }
}

/** The answer to another caller's request. When that fails or takes long, `ask` is called, and the first answer counts. */
const share = <Value>({ answer, startedAt }: Request, ask: () => Promise<Value>): Promise<Value> =>
  new Promise((resolve, reject) => {
    let hasAsked = false
    const askOnce = () => {
      if (!hasAsked) ask().then(resolve, reject)
      hasAsked = true
    }
    // Never longer, though the clock may have been set back since.
    const timer = setTimeout(askOnce, Math.min(SHARED_FOR, startedAt + SHARED_FOR - Date.now()))
    const end = (settle: () => void) => {
      clearTimeout(timer)
      settle()
    }
    answer.then(
      value => end(() => resolve(value as Value)),
      () => end(askOnce),
    )
  })

/**
 * The cached value, or what `fetch` gives, which is then kept for `lifetime`. Callers who come meanwhile share the
 * request, but not its failure: somebody may have pressed "Try again" since it began. Empty results (0, "", false,
 * nothing) are not kept; empty lists and records are.
 */
export const cachePromise = async <Value>(
  key: string,
  fetch: () => Value | Promise<Value>,
  lifetime: number = EXPIRED_TIME,
  isKept: (value: Value) => boolean = Boolean,
): Promise<Value> => {
  const cached = getCache<Value>(key)
  if (cached !== null) return cached
  const ask = () => request(key, fetch, lifetime, isKept)
  const running = underWay.get(key)
  if (!running) return ask()
  return share(running, async () => {
    // All who shared the first request share the second as well, whatever becomes of it.
    const next = underWay.get(key)
    return next && next !== running ? (next.answer as Promise<Value>) : ask()
  })
}

/** As `cachePromise`, but no request is shared: one that began earlier may miss what this caller waits for. */
export const cacheUnshared = async <Value>(key: string, fetch: () => Promise<Value>): Promise<Value> =>
  getCache<Value>(key) ?? request(key, fetch, EXPIRED_TIME, Boolean)

/** Forgets the request under way, too: its answer may lack what the key is cleared for. */
export const clearCache = (key: string): true | undefined => {
  underWay.delete(key)
  return caches.delete(key) || undefined
}

export const clearAllCaches = (): void => {
  underWay.clear()
  caches.clear()
}

/** Drops the older exchange's history pages, which are stored by page alone whatever the keychain. */
export const clearWalletCaches = (): void => {
  for (const key of [...caches.keys(), ...underWay.keys()]) {
    if (key.includes(KEYS.SHADEDEX_HISTORY)) clearCache(key)
  }
}
