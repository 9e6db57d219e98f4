import { LocalStore } from '@/services/LocalStore'
import { Device } from '@/services/node/Device'
import { Server } from '@/services/wallet/Server'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import type { Thunk } from '@/utils/store/state'
import { actionFetchedDevices, actionFetchedServer, settingSelector } from './settingSlice'

/**
 * Reads the node devices stored on the phone. Never rejects: after a failure they stay as they were last read. A list
 * that was never readable counts as empty, else no keychain could ever be deleted.
 */
export const actionFetchDevices = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  try {
    const stored = await LocalStore.strict.getListDevices()
    dispatch(actionFetchedDevices(stored.map(Device.getInstance)))
  } catch (error) {
    console.debug('DEVICES', error)
    dispatch(actionFetchedDevices(settingSelector(getState()).devices ?? []))
  }
}

/** Reads the selected network. Never rejects. */
export const actionFetchServers = (): Thunk<Promise<void>> => async dispatch => {
  let server: ServerRecord | null = null
  try {
    server = await Server.getDefault()
  } catch (error) {
    console.debug('SERVER', error)
  }
  dispatch(actionFetchedServer(server))
}
