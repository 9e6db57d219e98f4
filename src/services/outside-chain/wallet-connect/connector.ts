import { bytesToHex } from '@noble/hashes/utils.js'
import { openUrl } from '@/platform/links'
import { randomBytes, uuid } from '@/platform/random'
import { inBackground } from '@/utils/async/inBackground'
import { toHex, type Hex } from '../hex'
import { openConversation, type Conversation } from './conversation'
import { readStatus, type Session, type WalletStatus } from './session'
import { openSessionStore, type PlainStorage } from './sessionStore'

export interface ConnectorOptions {
  bridge: string
  /** How the outside wallet presents this app to its user. */
  clientMeta: { description: string; url: string; icons: readonly string[]; name: string }
  /** The link through which the outside wallet returns to this app. */
  redirectUrl: string
  storageOptions: { asyncStorage: PlainStorage }
}

export interface ConnectorState extends WalletStatus {
  /** A wallet has approved, and lists an account. */
  connected: boolean
  /** While a wallet is awaited: the link that it must be given. It holds the key. */
  uri?: string
}

export interface OutsideTransaction {
  from: Hex
  to: Hex
  data: Hex
  value?: Hex
  nonce?: number
  gasLimit?: number
}

export type Connector = Awaited<ReturnType<typeof openConnector>>

/** The asking side of WalletConnect, version 1: one session with one outside wallet, kept between runs. */
export const openConnector = async ({ bridge, clientMeta, redirectUrl, storageOptions }: ConnectorOptions) => {
  const store = openSessionStore(storageOptions.asyncStorage, bridge)
  const listeners = new Set<() => void>()
  let session = await store.load()
  let conversation: Conversation | undefined
  let pairing: { uri: string; onThisDevice: boolean } | undefined
  let connecting: Promise<void> | undefined

  const describe = (): ConnectorState => ({
    connected: !!session?.accounts.length,
    accounts: session?.accounts ?? [],
    chainId: session?.chainId,
    uri: pairing?.uri,
  })
  let state = describe()

  const announce = () => {
    state = describe()
    conversation?.listen(listeners.size > 0)
    listeners.forEach(listener => listener())
  }

  const keep = (next: Session | undefined) => {
    session = next
    pairing = undefined
    inBackground(store.save(next))
    announce()
  }

  const forget = () => {
    conversation?.end(new Error('The WalletConnect session has ended.'))
    conversation = undefined
    keep(undefined)
  }

  const onUpdate = (update: Record<string, unknown>) => {
    if (!update['approved']) forget()
    else if (session) keep({ ...session, ...readStatus(update, session) })
  }

  /** Ends the session here at once, or the wait for one; resolves when the wallet was told. */
  const killSession = async (): Promise<void> => {
    const ended = session
    forget()
    if (!ended) return
    const farewell = { approved: false, chainId: null, networkId: null, accounts: null }
    await openConversation(ended, () => {}).tell(ended.peerId, 'wc_sessionUpdate', farewell)
  }

  const pair = async () => {
    // A session whose wallet lists no account is of no use.
    if (session) inBackground(killSession())
    const own = { bridge, key: bytesToHex(randomBytes(32)), clientId: uuid(), handshakeTopic: uuid() }
    const uri = `wc:${own.handshakeTopic}@1?bridge=${encodeURIComponent(bridge)}&key=${own.key}`
    const offer = (pairing = { uri, onThisDevice: false })
    // An update may follow the approval so closely that it is here before the approval was read.
    const early: Record<string, unknown>[] = []
    conversation = openConversation(own, update => (session ? onUpdate(update) : early.push(update)))
    try {
      announce()
      const request = { peerId: own.clientId, peerMeta: clientMeta, chainId: null }
      const answer = Object(await conversation.ask(own.handshakeTopic, 'wc_sessionRequest', request))
      const { approved, peerId } = answer as Record<string, unknown>
      if (!approved || typeof peerId !== 'string') throw new Error('The wallet refused the connection.')
      keep({ ...own, peerId, onThisDevice: offer.onThisDevice, ...readStatus(answer) })
      early.forEach(onUpdate)
    } catch (error) {
      forget()
      throw error
    }
  }

  if (session) conversation = openConversation(session, onUpdate)

  return {
    getState: () => state,
    /** While anybody listens, the wallet's changes come in. */
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      conversation?.listen(true)
      return () => {
        listeners.delete(listener)
        conversation?.listen(listeners.size > 0)
      }
    },

    /** Offers a session under `uri` of the state and waits for a wallet. A second call joins the first. */
    connect: async (): Promise<void> => {
      if (!state.connected) await (connecting ??= pair().finally(() => (connecting = undefined)))
    },
    /** Gives the offer to a wallet app on this phone or, by its address, to a wallet on the web. */
    openWallet: async (site?: string): Promise<void> => {
      if (!pairing) return
      pairing.onThisDevice = !site
      const link = site ? `${site}/wc?uri=${encodeURIComponent(pairing.uri)}` : pairing.uri
      await openUrl(`${link}&redirectUrl=${encodeURIComponent(redirectUrl)}`)
    },
    /** Ends the wait for a wallet; a session stays. */
    cancelPairing: () => {
      if (pairing) forget()
    },
    killSession,
    /** Resolves once the state is up to date: the line to the wallet may have been down. */
    catchUp: async () => conversation?.catchUp(),

    /** Asks the wallet to sign and send; gives the transaction's hash. */
    sendTransaction: async ({ nonce, gasLimit, ...fields }: OutsideTransaction): Promise<Hex> => {
      if (!session || !conversation) throw new Error('No wallet is connected.')
      const { peerId, handshakeTopic, onThisDevice } = session
      const transaction = {
        ...fields,
        ...(nonce !== undefined && { nonce: toHex(nonce) }),
        ...(gasLimit !== undefined && { gas: toHex(gasLimit) }),
      }
      const showWallet = () => onThisDevice && inBackground(openUrl(`wc:${handshakeTopic}@1`))
      const hash = await conversation.ask(peerId, 'eth_sendTransaction', transaction, showWallet)
      if (typeof hash !== 'string' || !/^0x[0-9a-f]{64}$/i.test(hash))
        throw new Error('The wallet named no transaction.')
      return hash as Hex
    },
  }
}
