import { profileSelector } from '@/screens/shell/state/profile/profileSelectors'
import { authApi } from '@/services/authApi'
import type { Thunk } from '@/utils/store/state'
import { defaultAccountSelector } from './account/accountSelectors'

/** Counts one use of the app; `type` is one of `ANALYTICS.ANALYTIC_DATA_TYPE`. Nothing is sent before the profile is known. */
export const requestUpdateMetrics =
  (type: number): Thunk =>
  (dispatch, getState) => {
    try {
      const { id: userId } = profileSelector(getState()).data
      const { paymentAddress } = defaultAccountSelector(getState())
      dispatch(authApi.updateMetrics({ userId, type, paymentAddress }))
    } catch {
      // A missing report is of no interest to the user.
    }
  }
