/*
 * Posts a list of accounts, whose fields are all optional, under `Data`.
 */
import { apiServiceClient } from '@/services/apiServiceClient'

interface RegisteredAccount {
  PublicKey?: string
  Wallet?: string
  AccountName?: string
}

export const apiInitNotifications = (body: { Data: RegisteredAccount[] }) =>
  apiServiceClient.post('auth/public-key', body)
