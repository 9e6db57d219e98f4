import { getFunctionConfigs } from '@/services/functionConfigs'
import type { Thunk } from '@/utils/store/state'
import { apiGetSystemConfig } from '../../api/systemApi'
import { setBanners, setSettings } from './settingsSlice'

/** Fetches the service's settings; rejects when that fails. */
export const getSettings = (): Thunk<Promise<void>> => async dispatch => {
  dispatch(setSettings(await apiGetSystemConfig()))
}

/** Takes the banners from the entry of that name among the feature switches. Without them the old ones stay. */
export const getBanners = (): Thunk<Promise<void>> => async dispatch => {
  try {
    const entry = (await getFunctionConfigs()).find(({ name }) => name === 'banners')
    if (!entry) return
    const banners: unknown = JSON.parse(entry.message ?? '') || []
    if (Array.isArray(banners)) dispatch(setBanners(banners))
  } catch (error) {
    console.debug('BANNERS', error)
  }
}
