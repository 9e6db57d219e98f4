import { bytesToHex } from '@noble/hashes/utils.js'
import { onAppStateChange } from '@/platform/appState'
import { randomBytes } from '@/platform/random'
import { seal } from './envelope'

const REDIAL_AFTER = 1_000
const LONGEST_PAUSE = 10_000
export const SEND_TIMEOUT = 15_000
/** How long a replaced connection is heard beside the new one. */
export const LISTEN_ON = 5_000
const MOST_REMEMBERED = 20
/** What the bridge held is here this long after it returned a connection's first mark. */
const HANDOVER = 1_000
/** A bridge that has returned none by then never does. */
export const LONGEST_RETURN = 8_000
const UNREACHABLE = "The WalletConnect bridge can't be reached."

interface Frame {
  topic: string
  type: 'pub' | 'sub' | 'ack'
  payload: string
  /** False lets the bridge wake the receiver with a push message. */
  silent: boolean
}

/** What one connection brings at first. The bridge may have held it, and then tells the newest first. */
export type Handover = object

/** Takes a message. Those that come in no handover, and whole handovers, come in the order in which they were sent. */
export type Receive = (payload: string, handover: Handover | undefined) => void

export interface BridgeLine {
  /** Resolves once the message has left. One that can't leave in time is rejected and never sent later. */
  publish(topic: string, payload: string, silent: boolean): Promise<void>
  /** Resolves once all has been received that had reached the bridge before the call. */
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
export const openBridgeLine = (bridge: string, topic: string, receive: Receive): BridgeLine => {
  const unsent = new Set<{ frame: Frame; settle: (failure?: Error) => void }>()
  const sockets = new Set<WebSocket>()
  /** The newest of them, by which messages leave. */
  let socket: WebSocket | undefined
  /** Whether that one stands. */
  let isOpen = false
  /** Until the latest one that stood has told what the bridge held. */
  let handover: Handover | undefined
  let handoverEnd: ReturnType<typeof setTimeout> | undefined
  /** By the clock, once a mark is back: a phone holds timers back, but no messages, while the user is in the wallet. */
  let handoverUntil = Infinity
  /** Published to the own topic: the bridge returns them behind what it had before. They look like any message. */
  const marks: string[] = []
  /** Counted from 1: the first mark of the latest connection, and the last that came back by it, if any did. */
  let firstMark = 0
  let returned = 0
  /** Each looks whether what it waits for is here. */
  const waiting = new Set<(failure?: Error) => void>()
  let pause = REDIAL_AFTER
  let redial: ReturnType<typeof setTimeout> | undefined
  let farewell: ReturnType<typeof setTimeout> | undefined
  /** Two connections bring the same message twice. */
  let heard: string[] = []

  const write = (to: WebSocket, frame: Frame) => to.send(JSON.stringify(frame))

  const flush = () => {
    if (!socket || !isOpen) return
    for (const { frame, settle } of [...unsent]) {
      write(socket, frame)
      settle()
    }
  }

  /** Sends a mark and gives its number. While no connection stands, the first mark of the next one serves. */
  const sendMark = () => {
    const payload = seal({}, bytesToHex(randomBytes(32)))
    if (socket && isOpen) write(socket, { topic, type: 'pub', payload, silent: true })
    return marks.push(payload)
  }

  const endHandoverIn = (milliseconds: number) => {
    clearTimeout(handoverEnd)
    handoverEnd = setTimeout(() => {
      handover = undefined
      waiting.forEach(look => look())
    }, milliseconds)
  }

  const hangUp = (one: WebSocket) => {
    sockets.delete(one)
    one.onopen = one.onmessage = one.onclose = null
    one.close()
  }

  const dial = () => {
    clearTimeout(redial)
    // The bridge has written nothing to one that never stood.
    if (socket && !isOpen) hangUp(socket)
    isOpen = false
    const own = new WebSocket(`${bridge.replace(/^http/, 'ws')}?protocol=wc&version=1`)
    socket = own
    sockets.add(own)
    own.onopen = () => {
      isOpen = true
      handover = {}
      handoverUntil = Infinity
      pause = REDIAL_AFTER
      write(own, { topic, type: 'sub', payload: '', silent: true })
      firstMark = sendMark()
      returned = 0
      endHandoverIn(LONGEST_RETURN)
      flush()
      clearTimeout(farewell)
      farewell = setTimeout(() => {
        if (isOpen) sockets.forEach(other => other !== socket && hangUp(other))
      }, LISTEN_ON)
    }
    own.onmessage = ({ data }) => {
      const frame = readFrame(data)
      if (frame?.topic !== topic || typeof frame.payload !== 'string') return
      write(own, { topic, type: 'ack', payload: '', silent: true })
      if (performance.now() > handoverUntil) handover = undefined
      const number = marks.indexOf(frame.payload) + 1
      if (number) {
        // One that an earlier connection sent, or brings, tells nothing of this one.
        if (own !== socket || number < firstMark) return
        if (!returned) {
          handoverUntil = performance.now() + HANDOVER
          endHandoverIn(HANDOVER)
        }
        returned = Math.max(returned, number)
        return waiting.forEach(look => look())
      }
      if (heard.includes(frame.payload)) return
      heard = [frame.payload, ...heard].slice(0, MOST_REMEMBERED)
      receive(frame.payload, handover)
    }
    // Every error is followed by the end of the connection.
    own.onerror = () => {}
    own.onclose = () => {
      hangUp(own)
      if (own !== socket) return
      socket = undefined
      isOpen = false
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
    // Without a pause of its own: a phone holds timers back while the user is in the other wallet.
    catchUp: () =>
      new Promise((resolve, reject) => {
        const mark = sendMark()
        const look = (failure?: Error) => {
          const isHere = isOpen && !handover && (!returned || returned >= mark)
          if (!failure && !isHere) return
          clearTimeout(timer)
          waiting.delete(look)
          if (failure) reject(failure)
          else resolve()
        }
        const timer = setTimeout(() => {
          // A line that no longer returns marks is dead, though it may seem to stand. The next try finds another.
          if (!handover) dial()
          look(new Error(UNREACHABLE))
        }, SEND_TIMEOUT)
        waiting.add(look)
        look()
      }),
    close: () => {
      stopWatching()
      clearTimeout(redial)
      clearTimeout(farewell)
      clearTimeout(handoverEnd)
      isOpen = false
      sockets.forEach(hangUp)
      const failure = new Error('The line to the WalletConnect bridge was closed.')
      for (const { settle } of [...unsent]) settle(failure)
      for (const look of [...waiting]) look(failure)
    },
  }
}
