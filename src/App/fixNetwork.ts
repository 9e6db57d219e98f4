import { keyValueStore } from '@/platform/keyValueStore'
import { Server } from '@/services/wallet/Server'
import { startConfig } from '@/startConfig'

/**
 * Fixes the network of this run. The address, storage-key and analytics tables compute their values from
 * it when they are first loaded, so nothing else of the app may be loaded before this has ended.
 */
export const fixNetwork = async (): Promise<void> => {
  const [homeConfig, selected] = await Promise.all([
    // An unreadable entry counts as none: a wallet that never shows anything would be worse.
    keyValueStore.getItem('home-config').catch(() => null),
    Server.getDefaultIfNullGettingDefaulList().catch(() => undefined),
  ])
  startConfig.homeConfig = homeConfig ?? undefined
  startConfig.severDefault = selected ?? {}
  startConfig.isMainnet = selected ? selected.id === 'mainnet' : true
}
