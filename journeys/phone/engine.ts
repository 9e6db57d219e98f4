import { readFileSync } from 'node:fs'
import vm from 'node:vm'

/** The script's own world: it holds the language itself, and what a phone's native side adds to it. */
export type Realm = Pick<typeof globalThis, 'Array' | 'Error' | 'JSON' | 'Promise' | 'Uint8Array'> &
  Record<string, unknown>

/** Sends an event to whatever in the script listens for it. */
export type Emit = (name: string, event: unknown) => void

const compiled = new Map<string, vm.Script>()

/** Several phones of a journey, and each new start of one, run the same script. */
const compile = (file: string): vm.Script => {
  const script = compiled.get(file) ?? new vm.Script(readFileSync(file, 'utf8'), { filename: file })
  compiled.set(file, script)
  return script
}

/** Stands for the phones' script engine. `onError` hears of what the app throws in a turn of its own. */
export const createEngine = (onError: (error: unknown) => void) => {
  const realm = vm.createContext(vm.constants.DONT_CONTEXTIFY) as Realm
  const timers = new Map<number, NodeJS.Timeout>()
  let count = 0
  let isStopped = false

  const enter = (work: () => unknown): void => {
    if (isStopped) return
    try {
      work()
    } catch (error) {
      onError(error)
    }
  }

  /** Runs something of the app's in a turn of its own, and gives a number to cancel it by. */
  const later = (work: () => unknown, delay = 0): number => {
    const id = ++count
    const run = () => {
      timers.delete(id)
      enter(work)
    }
    if (!isStopped) timers.set(id, setTimeout(run, delay))
    return id
  }

  const repeat = (work: () => unknown, delay?: number): number => {
    const id = ++count
    if (!isStopped) timers.set(id, setInterval(enter, delay, work))
    return id
  }

  const cancel = (id: number): void => {
    clearTimeout(timers.get(id))
    timers.delete(id)
  }

  /** Plain data as the script's own, since it may ask what an object was made by. */
  const copy = <Data>(data: Data): Data =>
    data === undefined ? data : (realm.JSON.parse(JSON.stringify(data)) as Data)

  /** What a native function promises. It settles in a later turn, and never once the engine has stopped. */
  const promise = <Result>(work: () => Result | Promise<Result>): Promise<Result> =>
    new realm.Promise((resolve, reject) => {
      later(async () => {
        try {
          const result = await work()
          later(() => resolve(result))
        } catch (error) {
          later(() => reject(new realm.Error((error as Error).message)))
        }
      })
    })

  Object.assign(realm, {
    global: realm,
    TextEncoder: class {
      encode = (text: string) => realm.Uint8Array.from(Buffer.from(text))
    },
    HermesInternal: {
      hasPromise: () => true,
      enablePromiseRejectionTracker: () => {},
      getRuntimeProperties: () => ({}),
    },
    setTimeout: (work: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) =>
      later(() => work(...args), delay),
    setInterval: (work: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) =>
      repeat(() => work(...args), delay),
    clearTimeout: cancel,
    clearInterval: cancel,
    requestAnimationFrame: (work: (time: number) => void) => later(() => work(performance.now()), 16),
    cancelAnimationFrame: cancel,
    nativePerformanceNow: () => performance.now(),
  })

  return {
    realm,
    later,
    cancel,
    copy,
    promise,
    run: (file: string) => enter(() => compile(file).runInContext(realm)),
    stop: () => {
      isStopped = true
      for (const timer of timers.values()) clearTimeout(timer)
      timers.clear()
    },
  }
}

export type Engine = ReturnType<typeof createEngine>
