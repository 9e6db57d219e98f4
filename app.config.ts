import type { ExpoConfig } from 'expo/config'
import { version } from './package.json'

const config: ExpoConfig = {
  name: 'Quorlan Wallet',
  slug: 'quorlan-wallet',
  version,
  scheme: 'QuorlanWallet',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  android: { package: 'com.quorlan.wallet' },
  ios: { bundleIdentifier: 'com.quorlan.wallet', supportsTablet: false },
  web: { bundler: 'metro', output: 'single' },
}

export default config
