import { ANALYTICS } from '@/constants/analytics'
import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { sha256Hex } from '@/platform/hash'
import { http } from '@/platform/http'
import type { Thunk } from '@/utils/store/state'
import { apiServiceClient } from './apiServiceClient'
import { UserModel } from './UserModel'

interface Metrics {
  userId?: string | number
  /** A value of `ANALYTICS.ANALYTIC_DATA_TYPE`. */
  type?: number
  paymentAddress?: string
}

const report = async ({ userId, type, paymentAddress }: Metrics) => {
  const created_at = Math.round(Date.now() / 1000)
  const [user_id, payment_address] = await Promise.all([sha256Hex(String(userId)), sha256Hex(String(paymentAddress))])
  await http.post(ANALYTICS.ANALYTIC_ENDPOINT, { created_at, user_id, type_id: type, payment_address })
}

export const authApi = {
  /** Asks the API service for a session token. */
  getToken: async (DeviceID: string, DeviceToken: string) => {
    if (!DeviceID) throw new Error('Missing device ID')
    if (!DeviceToken) throw new Error('Missing device firebase token')
    const reply = await apiServiceClient.post<{ Token: string; Expired: string } | null | undefined>(
      '/auth/new-token',
      { DeviceID, DeviceToken },
      { isTokenRequest: true },
    )
    if (typeof reply?.Token !== 'string' || !reply.Token) throw new Error(UNREADABLE_ANSWER)
    return UserModel.parseTokenData(reply)
  },

  /** Reports a use of the app without naming its user. Nobody waits for it, and its failure is of no interest. */
  updateMetrics:
    (metrics: Metrics): Thunk =>
    () => {
      if (metrics.userId && metrics.type && metrics.paymentAddress) report(metrics).catch(() => {})
    },
}
