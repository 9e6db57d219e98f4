import { apiServiceClient } from '@/services/apiServiceClient'
import { getFunctionConfigs } from '@/services/functionConfigs'
import type { Thunk } from '@/utils/store/state'
import { setBanners, setSettings, type SystemConfig } from './settingsSlice'

const requestSettings = async (): Promise<SystemConfig> => {
  const result = await apiServiceClient.get<{ DisableDecentralized?: unknown } | undefined>('/system/configs')
  return result ? { disableDecentralized: result.DisableDecentralized } : {}
}

/** Fetches the service's settings; rejects when that fails. */
export const getSettings = (): Thunk<Promise<void>> => async dispatch => {
  dispatch(setSettings(await requestSettings()))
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
