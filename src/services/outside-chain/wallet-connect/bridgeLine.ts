import { onAppStateChange } from '@/platform/appState'
import { sleep } from '@/utils/async/wait'

const REDIAL_AFTER = 1_000
const LONGEST_PAUSE = 10_000
export const SEND_TIMEOUT = 15_000
/** How long a replaced connection is heard beside the new one. */
export const LISTEN_ON = 5_000
const MOST_REMEMBERED = 20
/** What the bridge held is here this long after a connection stands. */
const HANDOVER = 1_000
const UNREACHABLE = "The WalletConnect bridge can't be reached."

interface Frame {
  topic: string
  type: 'pub' | 'sub' | 'ack'
  payload: string
  /** False lets the bridge wake the receiver with a push message. */
  silent: boolean
}

export interface BridgeLine {
  /** Resolves once the message has left. One that can't leave in time is rejected and never sent later. */
  publish(topic: string, payload: string, silent: boolean): Promise<void>
  /** Resolves once what came while the line was down has been received. */
  catchUp(): Promise<void>
  close(): void
}

const readFrame = (text: unknown): Partial<Frame> | null => {
  try {
    return JSON.parse(String(text)) as Partial<Frame> | null
  } catch {
    return null
  }
}

/**
 * Listens to one topic of a bridge until it is closed. The bridge holds what comes while nobody listens, but forgets
 * what it has written to a connection, so that an old one is closed only some time after the new one stands.
 */
export const openBridgeLine = (bridge: string, topic: string, receive: (payload: string) => void): BridgeLine => {
  const unsent = new Set<{ frame: Frame; settle: (failure?: Error) => void }>()
  const sockets = new Set<WebSocket>()
  /** The newest of them, by which messages leave. */
  let socket: WebSocket | undefined
  /** When that one stood; 0 until it does. */
  let openSince = 0
  let pause = REDIAL_AFTER
  let redial: ReturnType<typeof setTimeout> | undefined
  let farewell: ReturnType<typeof setTimeout> | undefined
  let isClosed = false
  /** Two connections bring the same message twice. */
  let heard: string[] = []

  const write = (to: WebSocket, frame: Frame) => to.send(JSON.stringify(frame))

  const flush = () => {
    if (!socket || !openSince) return
    for (const { frame, settle } of [...unsent]) {
      write(socket, frame)
      settle()
    }
  }

  const hangUp = (one: WebSocket) => {
    sockets.delete(one)
    one.onopen = one.onmessage = one.onclose = null
    one.close()
  }

  const dial = () => {
    clearTimeout(redial)
    // The bridge has written nothing to one that never stood.
    if (socket && !openSince) hangUp(socket)
    openSince = 0
    const own = new WebSocket(`${bridge.replace(/^http/, 'ws')}?protocol=wc&version=1`)
    socket = own
    sockets.add(own)
    own.onopen = () => {
      openSince = Date.now()
      pause = REDIAL_AFTER
      write(own, { topic, type: 'sub', payload: '', silent: true })
      flush()
      clearTimeout(farewell)
      farewell = setTimeout(() => {
        if (openSince) sockets.forEach(other => other !== socket && hangUp(other))
      }, LISTEN_ON)
    }
    own.onmessage = ({ data }) => {
      const frame = readFrame(data)
      if (frame?.topic !== topic || typeof frame.payload !== 'string') return
      write(own, { topic, type: 'ack', payload: '', silent: true })
      if (heard.includes(frame.payload)) return
      heard = [frame.payload, ...heard].slice(0, MOST_REMEMBERED)
      receive(frame.payload)
    }
    // Every error is followed by the end of the connection.
    own.onerror = () => {}
    own.onclose = () => {
      hangUp(own)
      if (own !== socket) return
      socket = undefined
      openSince = 0
      redial = setTimeout(dial, pause)
      pause = Math.min(pause * 2, LONGEST_PAUSE)
    }
  }

  dial()
  // While the user was in the other wallet the system may have cut the connection without a word.
  const stopWatching = onAppStateChange(state => state === 'active' && dial())

  return {
    publish: (to, payload, silent) =>
      new Promise((resolve, reject) => {
        const settle = (failure?: Error) => {
          clearTimeout(timer)
          unsent.delete(message)
          if (failure) reject(failure)
          else resolve()
        }
        const timer = setTimeout(() => settle(new Error(UNREACHABLE)), SEND_TIMEOUT)
        const message = { frame: { topic: to, type: 'pub', payload, silent } as const, settle }
        unsent.add(message)
        flush()
      }),
    catchUp: async () => {
      const end = Date.now() + SEND_TIMEOUT
      while (!openSince || Date.now() - openSince < HANDOVER) {
        if (isClosed || Date.now() > end) throw new Error(UNREACHABLE)
        await sleep(50)
      }
    },
    close: () => {
      isClosed = true
      stopWatching()
      clearTimeout(redial)
      clearTimeout(farewell)
      openSince = 0
      sockets.forEach(hangUp)
      for (const { settle } of [...unsent]) settle(new Error('The line to the WalletConnect bridge was closed.'))
    },
  }
}
