/*
 * Puts into the app's realm what its toolkit expects of the native side. The app looks a module up
 * by name through nativeModuleProxy; moduleOf answers with null for those a build may lack, and
 * otherwise with the members written here, wrapped so that any other call does nothing. Events and
 * delayed answers go through the engine's later, so they reach the app in a turn of their own.
 */
import { pbkdf2 } from 'node:crypto'
import { promisify } from 'node:util'
import { version } from 'react-native/package.json'
import { FRAME, insetsOf, type Device } from './device'
import type { Emit, Engine } from './engine'
import { createNetworking } from './networking'
import { quiet } from './quiet'
import type { Screen } from './screen'

/** A build without these goes other ways. */
const LACKING =
  /^(BlobModule|Dev\w*|EX\w*|Expo\w*|NativePerformance\w*|NativeReactNativeFeatureFlags\w*|NativeUnimodules\w*)$/

interface EventEmitter {
  emit: (name: string, event: unknown) => void
}

interface Exception {
  name: string
  message: string
  stack: { methodName: string; lineNumber: number | null }[]
}

interface Animation {
  toValue?: number
  frames?: number[]
  iterations?: number
}

/**
 * The asynchronous form works in Node's thread pool, so many rounds don't hold up the event loop.
 */
const derive = promisify(pbkdf2)
/**
 * "1.2.3" becomes the numbers 1, 2 and 3.
 */
const [major, minor, patch] = version.split('.').map(Number)

/** The package for cryptography: the app derives the key of its secrets with it. */
const createCryptography = ({ realm, promise }: Engine): Record<string, object> => ({
  Utils: { stringToBuffer: (text: string) => realm.Uint8Array.from(Buffer.from(text)).buffer },
  Pbkdf2: {
    pbkdf2: async (password: ArrayBuffer, salt: ArrayBuffer, rounds: number, length: number, hash: string) => {
      const key = await promise(() => derive(Buffer.from(password), Buffer.from(salt), rounds, length, hash))
      // Copied into an array of the app's own realm, whose buffer holds just the bytes of the key.
      // The buffer behind a Node Buffer can be larger than its content and belongs to another
      // realm.
      return realm.Uint8Array.from(key).buffer
    },
  },
})

/** The native modules of the toolkit and its packages, as far as the runs need them. */
export const addToolkitModules = (engine: Engine, device: Device, { measure }: Screen): void => {
  const { realm, later, promise, copy } = engine
  const { system, fail } = device
  const emit: Emit = (name, event) =>
    void later(() => (realm['__rctDeviceEventEmitter'] as EventEmitter).emit(name, copy(event)))
  const dimensions = { ...FRAME, scale: 3, fontScale: 1 }
  const insets = insetsOf(system)

  const modules: Record<string, object> = {
    PlatformConstants: { Version: 35, osVersion: '18.0', reactNativeVersion: { major, minor, patch } },
    SourceCode: { scriptURL: system === 'ios' ? 'file:///app/main.jsbundle' : 'assets://index.android.bundle' },
    AppState: { initialAppState: 'active' },
    DeviceInfo: { Dimensions: { window: dimensions, screen: dimensions }, isEdgeToEdge: true },
    StatusBarManager: { HEIGHT: insets.top },
    RNCSafeAreaContext: { initialWindowMetrics: { insets, frame: { x: 0, y: 0, ...FRAME } } },
    RNCNetInfo: { getCurrentState: () => promise(() => ({ type: 'wifi', isConnected: true })) },
    Networking: createNetworking(engine, device, emit),
    NativeDOMCxx: { measure },
    NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => queueMicrotask(work) },
    NativeIdleCallbacksCxx: { requestIdleCallback: (work: () => void) => later(work, 1) },
    [system === 'ios' ? 'NativeAnimatedTurboModule' : 'NativeAnimatedModule']: {
      /** The app hears only of an animation's end. */
      startAnimatingNode: (_id: number, _node: number, animation: Animation, ended: (result: object) => void) => {
        const { toValue, frames, iterations } = animation
        const isEndless = iterations === -1
        // An endless animation never reports an end. One of 30 frames ends after 30 × 16.7 = 501
        // ms; without frames 18 are assumed, about 301 ms.
        if (!isEndless) later(() => ended({ finished: true, value: toValue }), (frames?.length ?? 18) * 16.7)
      },
      // Nothing is really animated here, so the value told is 0, and it comes in a later turn
      // instead of during the call.
      getValue: (_node: number, tell: (value: number) => void) => later(() => tell(0)),
    },
    ExceptionsManager: {
      reportException: ({ name, message, stack }: Exception) => {
        // What the app only logs comes here too.
        if (name === 'console.error') return
        // Reads like "render:12 < App:3", with the innermost call first.
        const places = stack.slice(0, 6).map(({ methodName, lineNumber }) => `${methodName}:${lineNumber}`)
        // After an empty line come all the components around it.
        fail(`The app threw: ${message.split('\n\n')[0]}, in ${places.join(' < ')}`)
      },
    },
    NitroModules: {
      // The proxy appears in the realm only when the app calls this.
      install: () => {
        const objects = createCryptography(engine)
        // A name without an entry gets an object whose methods do nothing.
        const createHybridObject = (name: string) => quiet(objects[name])
        realm['NitroModulesProxy'] = quiet({ version: '0.37.2', createHybridObject })
      },
    },
  }
  // Each call of quiet makes a new proxy, so they are kept here to give the app the same object
  // whenever it asks for a name again.
  const given = new Map<string, object>()
  const moduleOf = (name: string) => {
    // The modules written above have to be looked at first: DeviceInfo also fits the pattern's
    // Dev\w* and would otherwise be missing.
    if (!(name in modules) && LACKING.test(name)) return null
    if (!given.has(name)) given.set(name, quiet(modules[name]))
    return given.get(name)
  }
  Object.assign(realm, {
    nativeModuleProxy: new Proxy({}, { get: (_, name: string) => moduleOf(name) }),
    RN$Bridgeless: true,
    // Registrations are dropped, since events are emitted through __rctDeviceEventEmitter.
    RN$registerCallableModule: () => {},
    // Says yes to every component name, whether or not the runs treat that view in a special way.
    __nativeComponentRegistry__hasComponent: () => true,
    nativeLoggingHook: () => {},
  })
}
