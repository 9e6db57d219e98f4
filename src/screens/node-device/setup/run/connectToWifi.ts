/*
 * Moves the phone from its current network to a wanted one, and ends well only once the phone
 * itself reports that name. The current name is read first, a join is requested only if it
 * differs, and then the switch is awaited and the name read again. Progress and reasons go to the
 * log of the shared run, while failures reject for the caller to handle.
 */
import { getCurrentWifi, isHotspot, isUnknownNetwork, requestJoin } from '../../models/phoneWifi'
import type { SetupRun } from './setupRun'

export interface Network {
  ssid: string
  password: string
}

export const NOT_CONNECTED = 'Could not setup Wi-Fi and connect to Node'

const BY_HAND =
  'Could not automatically connect to Wi-Fi. Please first disconnect your phone from Wi-Fi,\nthen manually connect again by entering username and password.'

const getWifiSSID = (run: SetupRun): Promise<string> =>
  run.tryAtMost(
    async () => {
      const name = await getCurrentWifi()
      if (!name || isUnknownNetwork(name)) throw new Error('Could not find Wi-Fi name')
      return name
    },
    1,
    2,
  )

/**
 * Hands the error back for the caller to throw. Only a failed join to a network that is no hotspot
 * gets the by-hand advice and sets backToQRCode.
 */
const refusal = (run: SetupRun, ssid: string, failure: unknown): unknown => {
  const reason = run.reason(failure)
  run.set({ loading: false })
  if (!isHotspot(ssid)) run.logFailure(BY_HAND)
  run.logFailure(`${NOT_CONNECTED}: \n${reason}`)
  // After the screen has left, the failure passes on as it came and backToQRCode keeps its value.
  if (!run.isMounted()) return failure
  const text = `Could not setup wifi and connect to node: ${reason}`
  run.set({ backToQRCode: !isHotspot(ssid) })
  run.logFailure(text)
  return new Error(text)
}

const waitForSwitch = async (run: SetupRun, ssid: string): Promise<void> => {
  run.log('Waiting for phone to switch from current Wi-Fi')
  run.log('Disconnected from current Wi-Fi')
  const hasNetwork = async () => {
    if (await getCurrentWifi()) return
    // Without lines the form shows again, where the details can be mended.
    run.set({ steps: [] })
    throw new Error('Wi-Fi details are incorrect')
  }
  // Whatever network name turns up ends this wait, even a wrong one; the comparison with `ssid`
  // comes afterwards.
  await run.tryAtMost(hasNetwork, 5, 3)

  const name = await getWifiSSID(run).catch(failure => {
    run.set({ loading: false })
    run.logFailure('Error while connecting to wifi ')
    throw failure
  })
  if (name === ssid) return run.log(`Switched to ${name}`)
  run.logFailure(NOT_CONNECTED)
  throw new Error('Connect to another Wi-Fi')
}

/** Joins a network and waits until the phone is on it. Once the screen has left, the phone stays where it is. */
export const connectToWifi = async (run: SetupRun, { ssid, password }: Network): Promise<void> => {
  const current = await getWifiSSID(run).catch(failure => {
    throw new Error(`Can not connect to ${ssid} ${run.reason(failure)}`)
  })
  run.log(`Currently connected to: ${current}`)
  if (current === ssid) return

  run.set({ loading: true })
  run.log(`Trying to connect to preferred Wi-Fi: "${ssid}" ..... `)
  await requestJoin(ssid, password).catch(failure => {
    throw refusal(run, ssid, failure)
  })
  await waitForSwitch(run, ssid)
}
