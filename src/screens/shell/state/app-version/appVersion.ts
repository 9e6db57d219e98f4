import { CONSTANT_CONFIGS } from '@/constants/configs'
import type { Thunk } from '@/utils/store/state'
import { apiGetAppVersion } from '../../api/systemApi'
import type { AppVersion } from '../../models/AppVersion'
import { actionFetched, actionFetching } from './homeSlice'

const pieces = (version: string): number[] => version.split('.').map(Number)

/** Whether the build is strictly older than the version. A piece that is no number decides nothing. */
export const checkOutdatedVersion = (version = '', build: string = CONSTANT_CONFIGS.BUILD_VERSION): boolean => {
  const latest = pieces(version)
  const own = pieces(build)
  for (let i = 0; i < Math.max(latest.length, own.length); i += 1) {
    const [a, b] = [own[i] ?? 0, latest[i] ?? 0]
    if (a > b) return false
    if (a < b) return true
  }
  return false
}

/** Asks whether there is a newer release. Never rejects: without an answer the build counts as current. */
export const actionFetch = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  if (getState().home.isFetching) return
  let latest: AppVersion | undefined
  let outdatedVersion = false
  dispatch(actionFetching())
  try {
    latest = (await apiGetAppVersion()).data?.Result
    if (latest?.Version) outdatedVersion = checkOutdatedVersion(latest.Version)
  } catch (error) {
    console.debug('APP VERSION', error)
  }
  dispatch(actionFetched({ appVersion: { ...latest, outdatedVersion } }))
}
