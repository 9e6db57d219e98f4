/*
 * Plays a wallet that apps reach through WalletConnect links. `pair` listens to the topic of a
 * link, a session request there becomes a question, and `approve` stores the app as a peer and
 * listens to a topic of its own. Transactions that arrive on it become questions too, and an
 * approved one is sent to the chosen chain. Peers and the choice of chain are kept in records;
 * questions and open lines live in memory. Messages both ways are sealed with the key from the
 * link.
 */
import { randomUUID } from 'node:crypto'
import type { Records } from '../store/records'
import { Revert } from './contract'
import type { OutsideChain, Transaction } from './outsideChain'
import { readAddress, readBytes, readQuantity } from './outsideNode'
import type { Relay } from './relay'
import { seal, unseal } from './sealing'

/** The played wallet's one account, on both chains. */
export const OUTSIDE_ACCOUNT = '0x0a75de0a75de0a75de0a75de0a75de0a75de0001'

const LINK = /^wc:([\w-]{1,100})@1\?(.*)$/

/** An app that has asked for a session, or has one. */
export interface Peer {
  /** the topic that this wallet listens to */
  id: string
  /**
   * The 64 hexadecimal digits from the link.
   */
  key: string
  /**
   * The topic that the app listens to; answers and updates are published there.
   */
  peerId: string
  name: string
}

/** What waits for the person's answer: a session or, with `transaction`, a signature. */
export interface Question {
  id: string
  peer: Peer
  /**
   * The id of the app's own message, which the answer must repeat. It is not the question's `id`.
   */
  requestId: unknown
  transaction?: Transaction
}

/**
 * Data and value may be left out and then count as empty and 0; a missing nonce is left to the
 * chain. Malformed fields throw. Lower case lets `sign` compare the sender with `OUTSIDE_ACCOUNT`
 * directly.
 */
const readTransaction = ({ from, to, data, value, nonce }: Record<string, unknown>): Transaction => ({
  from: readAddress(from).toLowerCase(),
  to: readAddress(to).toLowerCase(),
  data: readBytes(data ?? '0x'),
  value: BigInt(readQuantity(value ?? '0x0')),
  nonce: nonce === undefined ? undefined : Number(readQuantity(nonce)),
})

/**
 * Parameters of an unexpected shape give an empty object, so that reading a field yields undefined
 * instead of throwing.
 */
const firstOf = (params: unknown) => Object(Array.isArray(params) ? params[0] : undefined) as Record<string, unknown>

export type PlayedWallet = ReturnType<typeof openPlayedWallet>

/** An outside wallet on the local bridge. Its sessions outlast a restart; open questions don't. */
export const openPlayedWallet = (records: Records, relay: Relay, chains: readonly OutsideChain[]) => {
  const peers = records.table<Peer>('outside-wallet-peers')
  const choices = records.table<number>('outside-wallet')
  const questions = new Map<string, Question>()
  // By topic, what ends the listening to it.
  const lines = new Map<string, () => void>()

  // The first chain serves until one is chosen, and also when the stored id fits none of the
  // chains.
  const chain = () => chains.find(({ chainId }) => chainId === choices.get('chain')) ?? chains[0]!
  const status = () => ({ approved: true, chainId: chain().chainId, networkId: 0, accounts: [OUTSIDE_ACCOUNT] })

  const write = ({ peerId, key }: Peer, message: object) => relay.publish(peerId, seal(message, key))
  const update = (peer: Peer, change: object) =>
    write(peer, { id: Date.now() * 1000, method: 'wc_sessionUpdate', params: [change] })
  const fail = (peer: Peer, id: unknown, message: string) => write(peer, { id, error: { code: -32000, message } })
  const ask = (question: Omit<Question, 'id'>) => {
    const id = randomUUID()
    questions.set(id, { ...question, id })
  }

  const hangUp = (topic: string) => {
    lines.get(topic)?.()
    lines.delete(topic)
  }

  // Open questions go too, so that nobody can approve a transaction for a session that has ended.
  // The app isn't told here.
  const forget = ({ id }: Peer) => {
    hangUp(id)
    peers.remove(id)
    for (const question of questions.values()) if (question.peer.id === id) questions.delete(question.id)
  }

  const listenTo = (peer: Peer) => {
    const receive = (envelope: string) => {
      const { id, method, params } = unseal(envelope, peer.key)
      // A message without a method is an answer, such as one to an update from this wallet, and
      // needs no reply.
      if (!method) return
      // An app ends its session with an update that isn't approved; other updates change nothing
      // here.
      if (method === 'wc_sessionUpdate') return firstOf(params)['approved'] ? undefined : forget(peer)
      if (method !== 'eth_sendTransaction') return fail(peer, id, 'This wallet only sends transactions.')
      try {
        ask({ peer, requestId: id, transaction: readTransaction(firstOf(params)) })
      } catch (error) {
        // A transaction that can't be read is refused at once and never becomes a question.
        fail(peer, id, (error as Error).message)
      }
    }
    lines.set(peer.id, relay.listen(peer.id, receive))
  }
  // Takes up the sessions kept from before a restart.
  peers.values().forEach(listenTo)

  // Removes the question as it hands it out, so a second answer to the same one finds nothing.
  const take = (id: string) => {
    const question = questions.get(id)
    questions.delete(id)
    return question
  }

  /** Gives what went wrong, if anything did. */
  const sign = ({ peer, requestId }: Question, transaction: Transaction): string | undefined => {
    try {
      // The chain doesn't check who sends, so this must happen before `send`.
      if (transaction.from !== OUTSIDE_ACCOUNT) throw new Revert('This wallet does not hold the sending account.')
      write(peer, { id: requestId, result: chain().send(transaction) })
      return undefined
    } catch (error) {
      // Only a refusal by the chain or the check above is reported to the app and the caller;
      // other errors are thrown on.
      if (!(error instanceof Revert)) throw error
      fail(peer, requestId, error.message)
      return error.message
    }
  }

  return {
    chains,
    chain,
    questions: () => [...questions.values()],
    peers: () => peers.values(),

    /** Takes an app's link; false for a text that is none. Only the local bridge is heard, whichever the link names. */
    pair: (link: string): boolean => {
      // In `wc:abc@1?bridge=…&key=…` the topic is `abc` and the query is all after the question
      // mark. A text that doesn't match leaves both undefined and fails the test below.
      const [, topic, query] = LINK.exec(link.trim()) ?? []
      const key = new URLSearchParams(query).get('key') ?? ''
      if (!topic || !/^[0-9a-f]{64}$/.test(key)) return false
      const receive = (envelope: string) => {
        const { id, method, params } = unseal(envelope, key)
        const { peerId, peerMeta } = firstOf(params)
        if (method !== 'wc_sessionRequest' || typeof peerId !== 'string') return
        const name = String((Object(peerMeta) as { name?: unknown }).name ?? 'An app')
        // The new id will be the wallet's own topic for this app. Nothing is stored until the
        // person approves.
        ask({ peer: { id: randomUUID(), key, peerId, name }, requestId: id })
      }
      // Pairing with the same link again replaces the former line, so that a request isn't asked
      // twice.
      hangUp(topic)
      lines.set(topic, relay.listen(topic, receive))
      return true
    },

    /** Says yes to a question, once. Gives the reason if the chain refused the transaction. */
    approve: (id: string): string | undefined => {
      const question = take(id)
      if (!question) return undefined
      if (question.transaction) return sign(question, question.transaction)
      const { peer, requestId } = question
      // The peer is stored and heard before the answer goes out, since the app may send its first
      // request as soon as it has it.
      peers.set(peer.id, peer)
      listenTo(peer)
      const peerMeta = { name: 'Outside wallet', description: '', url: '', icons: [] }
      write(peer, { id: requestId, result: { ...status(), peerId: peer.id, peerMeta } })
      return undefined
    },

    refuse: (id: string): void => {
      const question = take(id)
      if (question) fail(question.peer, question.requestId, 'User rejected the request.')
    },

    /** What was asked on the former chain is refused: it was not meant for this one. */
    switchChain: (chainId: number): void => {
      if (chainId === chain().chainId || !chains.some(other => other.chainId === chainId)) return
      // This comes before the updates below, because `status` reads the choice.
      choices.set('chain', chainId)
      // Session questions stay open, for they are answered with whichever chain is chosen at that
      // time.
      for (const { id, peer, requestId, transaction } of questions.values()) {
        if (transaction && questions.delete(id)) fail(peer, requestId, 'The wallet has changed its network.')
      }
      for (const peer of peers.values()) update(peer, status())
    },

    disconnect: (id: string): void => {
      const peer = peers.get(id)
      if (!peer) return
      // Tells the app that its session is over; `forget` alone would end it silently.
      update(peer, { approved: false, chainId: null, networkId: null, accounts: null })
      forget(peer)
    },
  }
}
