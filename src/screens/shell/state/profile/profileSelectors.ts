import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { camelCaseKeys } from '@/utils/text/camelCaseKeys'
import type { Profile } from './profileSlice'

export const profileSelector = createSelector([(state: RootState) => state.profile], profile => ({
  ...profile,
  data: camelCaseKeys<Profile>(profile.data ?? {}),
}))

/** The id of the user at the maker's services; nothing before the first profile. */
export const userIdSelector = (state: RootState) => profileSelector(state).data.id
