import { nodeVendor } from '@/settings'
import { hashCode } from '@/utils/text/hashCode'
import { phoneId } from '../models/logFilter'
import { vendorApi, type AccountReply } from './vendorApi'

/** Signs the phone up with the vendor, or in. Both name and password come from its id: a new install finds the account. */
export const getNodeUserParams = async (): Promise<AccountReply> => {
  const id = await phoneId()
  const fields = { email: id + nodeVendor.mailSuffix, password: String(hashCode(id)) }
  const signedUp = await vendorApi.signUp(fields)
  return signedUp?.status === 1 ? signedUp : vendorApi.signIn(fields)
}

export const getNodeToken = async (): Promise<{ accessToken?: string; refreshToken?: string }> => {
  const account = (await getNodeUserParams())?.data
  return { accessToken: account?.access_token, refreshToken: account?.refresh_token }
}
