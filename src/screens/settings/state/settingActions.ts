import { LocalStore } from '@/services/LocalStore'
import { Device } from '@/services/node/Device'
import { Server } from '@/services/wallet/Server'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import type { Thunk } from '@/utils/store/state'
import { ACTION_FETCHED_DEVICES, ACTION_FETCHED_SERVER } from './settingSlice'

/** Reads the node devices stored on the phone. Never rejects: an unreadable list shows as an empty one. */
export const actionFetchDevices = (): Thunk<Promise<void>> => async dispatch => {
  let payload: Device[] = []
  try {
    payload = (await LocalStore.getListDevices()).map(stored => Device.getInstance(stored))
  } catch (error) {
    console.debug('DEVICES', error)
  }
  dispatch({ type: ACTION_FETCHED_DEVICES, payload })
}

/** Reads the selected network. Never rejects. */
export const actionFetchServers = (): Thunk<Promise<void>> => async dispatch => {
  let payload: ServerRecord | null = null
  try {
    payload = await Server.getDefault()
  } catch (error) {
    console.debug('SERVER', error)
  }
  dispatch({ type: ACTION_FETCHED_SERVER, payload })
}
