import type { EventEmitter } from 'node:events'

interface Content {
  method: string
  url: string
  headers: Record<string, string>
  body?: string
}

/** As much of the browser driver's request as the journeys ask for. */
export interface PhoneRequest {
  url: () => string
}

/** Sees a request before it leaves, and lets it go in its own time. */
type Hold = (request: PhoneRequest) => Promise<void>

/** Where a phone's build looks for the local network. */
const BUILT_IN = /^http:\/\/(10\.0\.2\.2|localhost):8100/

/** The requests of a phone, told as a browser's page tells its own. They reach this journey's network, and nothing else. */
export const createRequests = (network: string, events: EventEmitter) => {
  const open = new Set<AbortController>()
  const holds: { address: RegExp; hold: Hold }[] = []

  const send = async ({ method, url, headers, body }: Content) => {
    const address = url.replace(BUILT_IN, network)
    if (!address.startsWith(network)) throw new Error(`${url} lies outside the local network`)
    const request: PhoneRequest = { url: () => address }
    const abort = new AbortController()
    open.add(abort)
    events.emit('request', request)
    try {
      for (const held of holds) if (held.address.test(address)) await held.hold(request)
      const answer = await fetch(address, { method, headers, body, signal: abort.signal })
      const text = await answer.text()
      events.emit('response', { url: request.url, request: () => request })
      events.emit('requestfinished', request)
      return { status: answer.status, headers: Object.fromEntries(answer.headers), text }
    } catch (error) {
      events.emit('requestfailed', request)
      throw error
    } finally {
      open.delete(abort)
    }
  }

  return {
    send,
    hold: (address: RegExp, hold: Hold) => void holds.push({ address, hold }),
    /** As when the app is ended. */
    drop: () => open.forEach(abort => abort.abort()),
  }
}
