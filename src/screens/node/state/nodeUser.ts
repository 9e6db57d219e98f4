import pick from 'lodash/pick'
import { LocalStore } from '@/services/LocalStore'
import { excuteWithTimeout } from '@/utils/async/wait'
import type { Thunk } from '@/utils/store/state'
import { getNodeToken, getNodeUserParams } from '../api/vendorAccount'
import type { VendorAccount } from '../api/vendorApi'
import { actionUpdateAccessRefreshToken } from './nodeSlice'

// prettier-ignore
const STORED_FIELDS = [
  'email', 'fullname', 'id', 'token', 'refresh_token', 'user_hash', 'last_update_task', 'birth', 'city', 'code',
  'country', 'created_at', 'credit', 'gender', 'phone',
]

/** The screen is covered meanwhile, and the vendor's requests have no limit of their own. */
const SIGN_UP_SECONDS = 20
const NO_ACCOUNT = 'Could not reach the Node account service. Please try again later.'

/** Stores the vendor's record of this phone's account. */
export const formatNodeAccount = async (user?: VendorAccount): Promise<void> => {
  if (user) await LocalStore.saveUserInfo(JSON.stringify(pick(user, STORED_FIELDS)))
}

/** Keeps the vendor's tokens for this run, and fetches them unless both are given. Never rejects. */
export const actionCheckAccessRefreshToken =
  (access?: string, refresh?: string): Thunk<Promise<void>> =>
  async dispatch => {
    const given = { accessToken: access, refreshToken: refresh }
    const { accessToken, refreshToken } = access && refresh ? given : await getNodeToken().catch(() => given)
    if (accessToken && refreshToken) dispatch(actionUpdateAccessRefreshToken({ accessToken, refreshToken }))
  }

/** Makes or finds this phone's account with the vendor, and stores it. The node list is left alone. */
export const signUpNodeUser = async (): Promise<VendorAccount> => {
  const reply = await excuteWithTimeout(getNodeUserParams(), SIGN_UP_SECONDS).catch(() => undefined)
  if (reply?.status !== 1 || !reply.data) throw new Error(NO_ACCOUNT)
  await formatNodeAccount(reply.data)
  return reply.data
}

export const actionSignUpNodeUser = (): Thunk<Promise<void>> => async dispatch => {
  const { access_token, refresh_token } = await signUpNodeUser()
  void dispatch(actionCheckAccessRefreshToken(access_token, refresh_token))
}
