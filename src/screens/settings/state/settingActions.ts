import { LocalStore } from '@/services/LocalStore'
import { Device } from '@/services/node/Device'
import { Server } from '@/services/wallet/Server'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import type { Thunk } from '@/utils/store/state'
import { actionFetchedDevices, actionFetchedServer } from './settingSlice'

/** Reads the node devices stored on the phone. Never rejects: an unreadable list shows as an empty one. */
export const actionFetchDevices = (): Thunk<Promise<void>> => async dispatch => {
  let devices: Device[] = []
  try {
    devices = (await LocalStore.getListDevices()).map(stored => Device.getInstance(stored))
  } catch (error) {
    console.debug('DEVICES', error)
  }
  dispatch(actionFetchedDevices(devices))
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
