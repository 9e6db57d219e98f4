/*
 * Builds the address for use reports once, at load, from the start config's network, beside
 * numeric report types.
 */
import { collectors } from '@/settings'
import { startConfig } from '@/startConfig'

export const ANALYTICS = {
  /** Takes the reports of app use. */
  ANALYTIC_ENDPOINT: `${startConfig.isMainnet ? collectors.production : collectors.staging}/churn`,
  ANALYTIC_DATA_TYPE: { SHIELD: 1, UNSHIELD: 2, SEND: 3, TRADE: 4, OPEN_APP: 5 },
} as const
