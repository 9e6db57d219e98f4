/*
 * Options for the WalletConnect connector: the bridge, how this app presents itself, the link that
 * leads back to it, and the key-value store for its storage.
 */
import { keyValueStore } from '@/platform/keyValueStore'
import type { ConnectorOptions } from '@/services/outside-chain/wallet-connect/connector'
import { walletConnect, webSites } from '@/settings'

export const wcProviderOptionals: ConnectorOptions = {
  bridge: walletConnect.bridge,
  clientMeta: {
    description: 'Connect with Quorlan Wallet',
    url: webSites.product,
    icons: [walletConnect.icon],
    name: 'QuorlanWallet',
  },
  redirectUrl: 'QuorlanWallet://',
  storageOptions: { asyncStorage: keyValueStore },
}
