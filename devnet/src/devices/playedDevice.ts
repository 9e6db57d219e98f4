import { randomUUID } from 'node:crypto'
import type { Table } from '../store/records'
import { HOME_NETWORKS, type Label } from './catalog'

export type End = 'http' | 'zmq' | 'ssh' | 'channel'

export interface Trouble {
  kind: 'silent' | 'late' | 'refusing'
  /** the one end that it concerns; all when left out */
  end?: End
  /** milliseconds that a late answer takes; 6,000 when left out */
  delay?: number
}

export interface DeviceState {
  /** home network that it is on */
  wifi?: string
  productId?: string
  validatorKey?: string
  /** the newest when left out */
  firmware?: string
}

/** What a device reaches once it is on a home network. */
export interface Internet {
  latestFirmware: string
  /** Enters the device in the vendor account that the token belongs to. */
  checkIn(entry: { token: string; verifyCode: string; productId: string; name: string; refused: boolean }): void
  /** Gives the function that ends the listening. */
  listen(productId: string, answer: (command: Fields) => Promise<ChannelResult | undefined>): () => void
  report(label: Label, state: DeviceState): void
}

export type Fields = Record<string, unknown>

export interface ChannelResult {
  status: 0 | 1
  data?: unknown
  message?: string
}

export type PlayedDevice = ReturnType<typeof playDevice>

const MOST_RECORDED = 200

const unquoted = (value: unknown) => /^'(.*)'$/s.exec(String(value))?.[1]

/** The home network that a name and a password, both in single quotes, open. */
const homeNetwork = (ssid: unknown, wpa: unknown) =>
  HOME_NETWORKS.find(({ name, password }) => name === unquoted(ssid) && password === unquoted(wpa))?.name

/** What a node device does with its messages, whichever way they come. It records commands and runs none. */
export const playDevice = (label: Label, states: Table<DeviceState>, internet: Internet) => {
  const state = (): DeviceState => states.get(label.qrCode) ?? { firmware: label.firmware }
  const received: { end: End; text: string }[] = []
  let trouble: Trouble | undefined
  let stopListening: (() => void) | undefined
  let listeningAs: string | undefined

  const goOnline = () => {
    const { wifi, productId } = state()
    const id = wifi && productId
    if (id) internet.report(label, state())
    if (id === listeningAs) return
    stopListening?.()
    listeningAs = id
    stopListening = id ? internet.listen(id, onChannel) : undefined
  }

  const change = (changes: DeviceState) => {
    states.set(label.qrCode, { ...state(), ...changes })
    goOnline()
  }
  const reset = () =>
    change({ wifi: undefined, productId: undefined, validatorKey: undefined, firmware: label.firmware })
  const firmware = () => state().firmware ?? internet.latestFirmware

  /** Records a message and waits as long as the device takes; tells what it then does with it. */
  const take = async (end: End, text: string): Promise<'obeying' | 'silent' | 'refusing'> => {
    if (received.push({ end, text }) > MOST_RECORDED) received.shift()
    if (!trouble || (trouble.end ?? end) !== end) return 'obeying'
    const { kind, delay = 6000 } = trouble
    if (kind !== 'late') return kind
    await new Promise(done => setTimeout(done, delay).unref())
    return 'obeying'
  }

  const handOver = ({ ssid, wpa, token, verify_code, validatorKey }: Fields, refused: boolean) => {
    // With a wrong password it never gets out, and the app hears no more of it.
    const wifi = homeNetwork(ssid, wpa)
    if (!wifi) return
    const productId = state().productId ?? randomUUID()
    internet.checkIn({ token: String(token), verifyCode: String(verify_code), productId, name: label.qrCode, refused })
    if (!refused) change({ wifi, productId, validatorKey: String(validatorKey) })
  }

  const onZmq = async (text: string): Promise<string | undefined> => {
    const mood = await take('zmq', text)
    if (mood === 'silent') return undefined
    const message = readFields(text)
    // Without a `value` the app sends the key over HTTP first, as older firmware needs it.
    if (message.action === 'check_version') return JSON.stringify(state().firmware ? {} : { value: firmware() })
    if (message.action !== 'send_wifi_info' || message.qrcode !== label.qrCode) return JSON.stringify({ status: 0 })
    handOver(message, mood === 'refusing')
    return JSON.stringify({ status: mood === 'refusing' ? 0 : 1 })
  }

  const onHttp = async ({ pathname, search, searchParams }: URL): Promise<{ status: number } | undefined> => {
    const mood = await take('http', pathname + search)
    if (mood === 'silent') return undefined
    if (mood === 'refusing') return { status: 0 }
    if (pathname === '/' || pathname === '/init-node') return { status: 1 }
    const { qrcode, validatorKey, ssid, password } = Object.fromEntries(searchParams)
    if (qrcode !== label.qrCode) return { status: 0 }
    const wifi = homeNetwork(ssid, password)
    if (pathname === '/update-key' && validatorKey) change({ validatorKey })
    else if ((pathname === '/change-wifi' || pathname === '/update-wifi') && wifi) change({ wifi })
    else return { status: 0 }
    return { status: 1 }
  }

  const onSsh = async (command: string) => {
    const mood = await take('ssh', command)
    if (mood === 'obeying' && command.includes('python lan_setup.py')) change({ firmware: undefined })
    return mood
  }

  const onChannel = async (command: Fields): Promise<ChannelResult | undefined> => {
    const mood = await take('channel', JSON.stringify(command))
    if (mood === 'silent') return undefined
    if (mood === 'refusing') return { status: 0, message: 'The Node refused the command.' }
    switch (command.action) {
      case 'check_version':
        return { status: 1, data: firmware() }
      case 'ip_address':
        return { status: 1, data: label.lanAddress }
      case 'get_current_wifi_name':
        return { status: 1, data: { wifi_name: state().wifi } }
      case 'update_wifi': {
        const { ssid, wpa } = Object(command.data) as Fields
        const wifi = homeNetwork(ssid, wpa)
        if (!wifi) return { status: 0, message: 'The Node could not join that Wi-Fi.' }
        change({ wifi })
        return { status: 1, data: wifi }
      }
      case 'factory_reset':
        reset()
        return { status: 1 }
      // The older firmware that is played updates only over SSH, so that the app's screen for it can be tried.
      case 'update_firmware':
      case 'start':
        return { status: 1 }
      default:
        return { status: 0, message: 'The Node does not know this command.' }
    }
  }

  goOnline()

  return {
    label,
    state,
    firmware,
    received,
    trouble: () => trouble,
    setTrouble: (next?: Trouble) => void (trouble = next),
    change,
    reset,
    onZmq,
    onHttp,
    onSsh,
    stop: () => stopListening?.(),
  }
}

const readFields = (text: string): Fields => {
  try {
    return Object(JSON.parse(text)) as Fields
  } catch {
    return {}
  }
}
