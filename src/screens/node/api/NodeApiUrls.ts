/*
 * Builds the addresses for the HTTP calls once, at load, from the vendor's account service under
 * /v4 and the tracking service. Settings changed after that have no effect here.
 */
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { CONSTANT_MINER } from '@/constants/miner'
import { nodeVendor } from '@/settings'

const vendor = `${nodeVendor.accountService}/v4`
/**
 * Used under two names below, which therefore stay the same.
 */
const systemVersion = `${vendor}/system-version?platform=${CONSTANT_MINER.PRODUCT_TYPE}`

export const NodeApiUrls = {
  SIGN_IN_API: `${vendor}/auth`,
  SIGN_UP_API: `${vendor}/user/signup`,
  VERIFY_CODE_API: `${vendor}/product/verify-code`,
  PRODUCT_LIST_API: `${vendor}/product/list`,
  REMOVE_PRODUCT_API: `${vendor}/product/remove`,
  GET_SYSTEM_APP_API: systemVersion,
  REFRESH_TOKEN_API: `${vendor}/refresh-token`,
  UPDATE_PRODUCT_API: `${vendor}/product`,
  TRACK_LOG: `${CONSTANT_CONFIGS.TRACK_LOG_URL}/app-logs`,
  GET_LOG: `${CONSTANT_CONFIGS.TRACK_LOG_URL}/device`,
  GET_CURRENT_VERSION: systemVersion,
  DEVICE: CONSTANT_CONFIGS.TRACK_LOG_URL,
} as const
