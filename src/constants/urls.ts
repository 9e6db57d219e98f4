import { MAIN_WEBSITE } from './configs'

/** Articles of the community web site. */
export const CONSTANT_URLS = {
  COMMUNITY_URL: MAIN_WEBSITE,
  VALIDATOR_LIFECYCLE: `${MAIN_WEBSITE}/t/the-validator-lifecycle/5797`,
  UNSTAKING_PROCESS: `${MAIN_WEBSITE}/t/the-waiting-time-of-unstaking-process/933`,
} as const
