/*
 * Puts an `expo` object into the script's realm, through which the app finds its native modules by
 * name. A module is made when first asked for and then kept, so the app's listeners and the events
 * sent from here meet on the same emitter. Lasting state such as secrets and the clipboard is held
 * by the device instead. The returned functions let a journey see whether the app listens and play
 * a tapped message.
 */
import { createHash, randomBytes, randomUUID } from 'node:crypto'
import { createDatabase } from './database'
import type { Device } from './device'
import type { Engine } from './engine'
import { createFetch } from './networking'
import { quiet } from './quiet'
import { EventEmitter, SharedObject } from './sharedObject'

/** The native modules of the app's framework, as far as the runs need them. */
export const addExpoModules = (engine: Engine, device: Device) => {
  const { realm, copy, promise } = engine

  /** These are asked what they hold; a function in its place would do harm. */
  const records: Record<string, object> = {
    ExponentConstants: { manifest: JSON.stringify({ name: 'BrevantMobile', scheme: 'QuorlanWallet' }) },
    ExpoUpdates: { isEnabled: false, isEmbeddedLaunch: true, initialContext: { sequenceNumber: 0 }, localAssets: {} },
    ExpoApplication: { androidId: 'played', getIosIdForVendorAsync: () => promise(() => 'played') },
    ExpoDevice: {},
  }
  const modules: Record<string, object> = {
    ExpoSQLite: createDatabase(engine, device),
    ExpoFetchModule: createFetch(engine, device),
    ExpoSecureStore: {
      getValueWithKeyAsync: (key: string) => promise(() => device.secrets.get(key) ?? null),
      // The value comes before the key here, the other way round from a map's `set`. A secret that
      // was not stored reads as null.
      setValueWithKeyAsync: (value: string, key: string) => promise(() => void device.secrets.set(key, value)),
    },
    ExpoCrypto: {
      // Fills the caller's own array at once; no promise and no result.
      getRandomValues: (bytes: Uint8Array) => void bytes.set(randomBytes(bytes.length)),
      randomUUID,
      // The algorithm asked for is ignored: the digest is SHA-256 in hex.
      digestStringAsync: (_algorithm: string, text: string) =>
        promise(() => createHash('sha256').update(text).digest('hex')),
    },
    ExpoFontLoader: { getLoadedFonts: () => new realm.Array() },
    ExpoAsset: { downloadAsync: (address: string) => promise(() => address) },
    ExpoClipboard: { setStringAsync: (text: string) => promise(() => ((device.clipboard = text), true)) },
    ExpoPushTokenManager: { getDevicePushTokenAsync: () => promise(() => 'token') },
  }
  const given = new Map<string, object>()
  const create = (name: string) =>
    name in records
      ? Object.assign(new EventEmitter(), records[name])
      : quiet(Object.assign(new EventEmitter(), { ViewPrototypes: {}, __expo_module_name__: name }, modules[name]))
  // A name found in neither table still gets a bare emitter, so the app can subscribe to a module
  // that does nothing else.
  const moduleOf = (name: string) => {
    if (!given.has(name)) given.set(name, create(name))
    return given.get(name)!
  }
  // The proxy at the end hides modules by pattern: a name that ends in 'Go' or contains 'Logger'
  // gives undefined, while 'ExpoDevice' gives an object.
  realm['expo'] = {
    EventEmitter,
    SharedObject,
    SharedRef: class extends SharedObject {},
    NativeModule: class extends EventEmitter {},
    uuidv4: randomUUID,
    getViewConfig: () => ({
      validAttributes: { source: true, contentFit: true, tintColor: true },
      directEventTypes: {},
    }),
    reloadAppAsync: () => promise(() => device.restart()),
    modules: new Proxy(
      {},
      { get: (_, name: string) => (/Go$|Observe|Launcher|Logger|Metrics/.test(name) ? undefined : moduleOf(name)) },
    ),
  }
  // Made before the script asks for it; the app later receives this same object from `given`, so
  // its listeners can be counted here.
  const messages = moduleOf('ExpoNotificationsEmitter') as EventEmitter
  return {
    /** Whether the app hears of messages already. */
    isListening: () => messages.listenerCount('onDidReceiveNotification') > 0,
    /** The user taps a message that the system shows. */
    tapMessage: (data: object) => {
      const content = { title: null, body: null, data }
      const request = { identifier: randomUUID(), trigger: { type: 'push' }, content }
      const notification = { date: Date.now(), request }
      messages.emit(
        'onDidReceiveNotificationResponse',
        copy({ actionIdentifier: 'expo.modules.notifications.actions.DEFAULT', notification }),
      )
    },
  }
}
