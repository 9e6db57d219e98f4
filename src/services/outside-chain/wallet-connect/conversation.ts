import { openBridgeLine, type BridgeLine, type Receive } from './bridgeLine'
import { seal, unseal } from './envelope'
import type { Session } from './session'
import { followUpdates, type SessionUpdate } from './updateOrder'

/** The code with which Ethereum wallets tell a refusal by their user, whatever their words. */
const USER_REFUSED = 4001

interface Message {
  id?: unknown
  method?: unknown
  params?: unknown
  result?: unknown
  error?: { code?: unknown; message?: unknown } | null
}

const failureOf = ({ code, message }: NonNullable<Message['error']>) =>
  new Error(code === USER_REFUSED ? 'User rejected the request.' : String(message ?? 'The wallet gave no reason.'))

let lastId = 0
/** Never the same as in an earlier run, whose answers may still lie at the bridge. */
const newId = () => (lastId = Math.max(lastId + 1, Date.now() * 1000))

export type Conversation = ReturnType<typeof openConversation>

/**
 * JSON-RPC with one wallet, sealed with one key. The line to the bridge is up while `listen` says so, and while a
 * message is under way or a question is open.
 */
export const openConversation = (
  { bridge, key, clientId }: Pick<Session, 'bridge' | 'key' | 'clientId'>,
  onUpdate: (update: SessionUpdate) => void,
) => {
  const questions = new Map<unknown, { resolve: (result: unknown) => void; reject: (failure: unknown) => void }>()
  const current = followUpdates()
  let line: BridgeLine | undefined
  let listening = false
  let busy = 0

  const receive: Receive = (envelope, handover) => {
    const message = unseal(envelope, key) as Message | null | undefined
    if (!message) return
    if (message.method === 'wc_sessionUpdate') {
      const said: unknown = Array.isArray(message.params) && message.params[0]
      if (!said || typeof said !== 'object') return
      const update = current(message.id, said as SessionUpdate, handover)
      if (update) onUpdate(update)
    } else if (message.error) questions.get(message.id)?.reject(failureOf(message.error))
    else if (!message.method) questions.get(message.id)?.resolve(message.result)
  }

  const adjustLine = () => {
    if (listening || busy) line ??= openBridgeLine(bridge, clientId, receive)
    else {
      line?.close()
      line = undefined
    }
  }

  const withLine = async <Result>(work: (line: BridgeLine) => Promise<Result>): Promise<Result> => {
    busy++
    try {
      adjustLine()
      return await work(line!)
    } finally {
      busy--
      adjustLine()
    }
  }

  const sealed = (id: number, method: string, parameter: object) =>
    seal({ id, jsonrpc: '2.0', method, params: [parameter] }, key)

  return {
    listen: (on: boolean) => {
      // The bridge forgets what it hands over, so the line stays until all of that is here.
      if (listening && !on) withLine(line => line.catchUp()).catch(() => undefined)
      listening = on
      adjustLine()
    },
    /** Waits for as long as the wallet's user takes. `onSent` runs when the question has left. */
    ask: (topic: string, method: string, parameter: object, onSent?: () => void) =>
      withLine(line => {
        const id = newId()
        return new Promise<unknown>((resolve, reject) => {
          questions.set(id, { resolve, reject })
          line.publish(topic, sealed(id, method, parameter), method.startsWith('wc_')).then(onSent, reject)
        }).finally(() => questions.delete(id))
      }),
    tell: (topic: string, method: string, parameter: object) =>
      withLine(line => line.publish(topic, sealed(newId(), method, parameter), true)),
    /** Resolves once the updates are here that came while nobody listened. */
    catchUp: () => withLine(line => line.catchUp()),
    /** Every open question fails with `reason`, and what hasn't left yet never will. */
    end: (reason: Error) => {
      for (const { reject } of questions.values()) reject(reason)
      listening = false
      line?.close()
      line = undefined
    },
  }
}
