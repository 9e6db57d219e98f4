/*
 * Fetches the app's version with the plain client and the system configuration with the service
 * client, which is reshaped for the app.
 */
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { http } from '@/platform/http'
import { apiServiceClient } from '@/services/apiServiceClient'
import type { AppVersion } from '../models/AppVersion'
import type { SystemConfig } from '../models/SystemConfig'

/** Asked plainly, without a session: the answer is the same for everyone. */
export const apiGetAppVersion = () => http.get<{ Result?: AppVersion }>(CONSTANT_CONFIGS.APP_VERSION, { timeout: 0 })

/**
 * A reply without a body gives an empty object, so callers never have to check for undefined.
 */
export const apiGetSystemConfig = async (): Promise<SystemConfig> => {
  const result = await apiServiceClient.get<{ DisableDecentralized?: unknown } | undefined>('/system/configs')
  return result ? { disableDecentralized: result.DisableDecentralized } : {}
}
