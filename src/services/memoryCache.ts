/** Short-lived values of this run: server answers and derived data. Nothing is written to the phone. */
interface Entry {
  data: unknown
  /** Wall-clock time in ms. */
  expiredTime: number
}

export const caches = new Map<string, Entry>()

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

export const cache = (key: string, data: unknown, lifetime: number): void => {
  caches.set(key, { data, expiredTime: Date.now() + lifetime })
}

/** The value itself, not a copy: who changes it changes the cached one. Null when absent or expired. */
export const getCache = <Value>(key: string): Value | null => {
  const entry = caches.get(key)
  return entry && entry.expiredTime > Date.now() ? (entry.data as Value) : null
}

/**
 * The cached value, or what `fetch` gives, which is then kept for `lifetime`. Empty results (0, "", false,
 * nothing) are not kept; empty lists and records are.
 */
export const cachePromise = async <Value>(
  key: string,
  fetch: () => Value | Promise<Value>,
  lifetime: number = EXPIRED_TIME,
): Promise<Value> => {
  const cached = getCache<Value>(key)
  if (cached !== null) return cached
  const value = await fetch()
  if (value) cache(key, value, lifetime)
  return value
}

export const clearCache = (key: string): true | undefined => caches.delete(key) || undefined

export const clearAllCaches = (): void => caches.clear()

/** Drops the older exchange's history pages, which are stored by page alone whatever the keychain. */
export const clearWalletCaches = (): void => {
  for (const key of caches.keys()) {
    if (key.includes(KEYS.SHADEDEX_HISTORY)) caches.delete(key)
  }
}
