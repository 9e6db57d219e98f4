import type { ServerRecord } from '@/services/wallet/ServerRecord'

/**
 * Process-wide values, fixed by the start routine before anything else of the app is loaded.
 * The address, storage-key and analytics tables compute their values from these when they are
 * first imported, so this file imports nothing at run time.
 */
export const startConfig: {
  /** Selects main-network or test addresses, storage keys and push topics. */
  isMainnet: boolean
  /** "staging" selects the staging home configuration; anything else means production. */
  homeConfig: string | undefined
  /** The default entry of the server list; an empty record on the first start. */
  severDefault: Partial<ServerRecord> | undefined
  /** Developer mode; held for this run only. */
  isDEV: boolean
} = { isMainnet: true, homeConfig: undefined, severDefault: undefined, isDEV: false }

export const isDebug = (): boolean => startConfig.isDEV
