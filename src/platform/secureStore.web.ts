/*
 * Answers for the keychain in a browser: `isAvailable` gives false, and every other call rejects.
 */
import type { SecureStore } from './secureStore'

const absent = () => Promise.reject(new Error('A browser has no secure store'))

export const secureStore: SecureStore = {
  isAvailable: () => Promise.resolve(false),
  getSecret: absent,
  setSecret: absent,
  removeSecret: absent,
}
