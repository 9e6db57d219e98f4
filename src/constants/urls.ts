import { CONSTANT_CONFIGS, MAIN_WEBSITE } from './configs'

/** Articles of the community web site. */
export const CONSTANT_URLS = {
  COMMUNITY_URL: MAIN_WEBSITE,
  VALIDATOR_LIFECYCLE: `${MAIN_WEBSITE}/t/the-validator-lifecycle/5797`,
  UNSTAKING_PROCESS: `${MAIN_WEBSITE}/t/the-waiting-time-of-unstaking-process/933`,
  VERIFIED_COINS: `${MAIN_WEBSITE}/t/verified-coins/6005`,
} as const

/** The page that gives a little QIV to an address. */
export const faucetUrl = (paymentAddress = ''): string => `${CONSTANT_CONFIGS.FAUCET_URL}address=${paymentAddress}`
