import { Platform } from 'react-native'

/**
 * Address of the local network, without a slash at its end. A phone reaches it under the address
 * of the machine that built the app; an emulator knows its host under one of two fixed names.
 */
export const localNetwork = (): string => {
  const built = process.env.EXPO_PUBLIC_LOCAL_NETWORK
  if (built) return built.replace(/\/+$/, '')
  return Platform.OS === 'android' ? 'http://10.0.2.2:8100' : 'http://localhost:8100'
}
