import * as Keychain from 'expo-secure-store'

/** The system's keychain for small secrets. It may be absent, fail, or lose what it held. */
export interface SecureStore {
  isAvailable(): Promise<boolean>
  getSecret(key: string): Promise<string | null>
  setSecret(key: string, value: string): Promise<void>
  removeSecret(key: string): Promise<void>
}

export const secureStore: SecureStore = {
  isAvailable: () => Keychain.isAvailableAsync().catch(() => false),
  getSecret: key => Keychain.getItemAsync(key),
  setSecret: (key, value) => Keychain.setItemAsync(key, value),
  removeSecret: key => Keychain.deleteItemAsync(key),
}
