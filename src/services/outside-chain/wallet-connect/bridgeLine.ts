import { onAppStateChange } from '@/platform/appState'

const REDIAL_AFTER = 1_000
const LONGEST_PAUSE = 10_000
export const SEND_TIMEOUT = 15_000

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
  close(): void
}

const readFrame = (text: unknown): Partial<Frame> | null => {
  try {
    return JSON.parse(String(text)) as Partial<Frame> | null
  } catch {
    return null
  }
}

/** Listens to one topic of a bridge until it is closed. The bridge holds what comes while the line is down. */
export const openBridgeLine = (bridge: string, topic: string, receive: (payload: string) => void): BridgeLine => {
  const unsent = new Set<{ frame: Frame; settle: (failure?: Error) => void }>()
  let socket: WebSocket | undefined
  let isOpen = false
  let pause = REDIAL_AFTER
  let redial: ReturnType<typeof setTimeout> | undefined

  const write = (frame: Frame) => socket?.send(JSON.stringify(frame))

  const flush = () => {
    if (!isOpen) return
    for (const { frame, settle } of [...unsent]) {
      write(frame)
      settle()
    }
  }

  const hangUp = () => {
    clearTimeout(redial)
    isOpen = false
    if (!socket) return
    socket.onopen = socket.onmessage = socket.onclose = null
    socket.close()
    socket = undefined
  }

  const dial = () => {
    hangUp()
    socket = new WebSocket(`${bridge.replace(/^http/, 'ws')}?protocol=wc&version=1`)
    socket.onopen = () => {
      isOpen = true
      pause = REDIAL_AFTER
      write({ topic, type: 'sub', payload: '', silent: true })
      flush()
    }
    socket.onmessage = ({ data }) => {
      const frame = readFrame(data)
      if (frame?.topic !== topic || typeof frame.payload !== 'string') return
      write({ topic, type: 'ack', payload: '', silent: true })
      receive(frame.payload)
    }
    // Every error is followed by the end of the connection.
    socket.onerror = () => {}
    socket.onclose = () => {
      hangUp()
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
        const timer = setTimeout(() => settle(new Error("The WalletConnect bridge can't be reached.")), SEND_TIMEOUT)
        const message = { frame: { topic: to, type: 'pub', payload, silent } as const, settle }
        unsent.add(message)
        flush()
      }),
    close: () => {
      stopWatching()
      hangUp()
      for (const { settle } of [...unsent]) settle(new Error('The line to the WalletConnect bridge was closed.'))
    },
  }
}
