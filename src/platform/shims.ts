import { getRandomValues } from 'expo-crypto'

/**
 * What the app's packages expect of the runtime and a phone's lacks: `crypto.getRandomValues`, the
 * only source of randomness for keys. Imported first of all. Clock, number and date formats,
 * Base64 and text coding come with the toolkit.
 */
const runtime = globalThis as unknown as { crypto?: Partial<Crypto> }
runtime.crypto ??= {}
runtime.crypto.getRandomValues ??= getRandomValues as Crypto['getRandomValues']
