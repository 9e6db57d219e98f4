/*
 * Carries the app's network requests to the device's `requests.send`, by two roads. The one behind
 * XMLHttpRequest answers with events that bear the request's id; the one behind `fetch` fills a
 * response object and answers with promises. Both turn lists of header pairs into an object where
 * the app sends such lists.
 */
import type { Device } from './device'
import type { Emit, Engine } from './engine'
import { SharedObject } from './sharedObject'

type Headers = [string, string][]
type Answer = Awaited<ReturnType<Device['requests']['send']>>

interface IosRequest {
  method: string
  url: string
  headers: Record<string, string>
  data: { string?: string }
}

/** What stands behind XMLHttpRequest on a phone. The two systems take their requests in different shapes. */
export const createNetworking = ({ later }: Engine, { system, requests }: Device, emit: Emit) => {
  // Needed for iOS only, where the id is made here; Android's caller brings its own.
  let count = 0
  // Reports the response, then its text, then the end. A failure is caught and reported as an end
  // with a message, so callers needn't await this.
  const send = async (id: number, method: string, url: string, headers: Record<string, string>, body?: string) => {
    try {
      const answer = await requests.send({ method, url, headers, body })
      emit('didReceiveNetworkResponse', [id, answer.status, answer.headers, url])
      emit('didReceiveNetworkData', [id, answer.text])
      emit('didCompleteNetworkResponse', [id, null])
    } catch (error) {
      emit('didCompleteNetworkResponse', [id, String(error), false])
    }
  }
  const onAndroid = (method: string, url: string, id: number, headers: Headers, data: IosRequest['data']) =>
    void send(id, method, url, Object.fromEntries(headers), data.string)
  const onIos = ({ method, url, headers, data }: IosRequest, tell: (id: number) => void) => {
    const id = ++count
    later(() => {
      // The app must know the id before the first event that bears it.
      tell(id)
      void send(id, method, url, headers, data.string)
    })
  }
  return { sendRequest: system === 'ios' ? onIos : onAndroid }
}

/** What stands behind `fetch`. */
export const createFetch = ({ copy, promise }: Engine, { requests }: Device) => {
  class NativeResponse extends SharedObject {
    answer?: Answer
    /**
     * `answer` is set once `start` has finished; reading the response earlier fails.
     */
    get _rawHeaders() {
      return copy(Object.entries(this.answer!.headers))
    }
    get status() {
      return this.answer!.status
    }
    text() {
      return promise(() => this.answer!.text)
    }
  }
  class NativeRequest extends SharedObject {
    constructor(private response: NativeResponse) {
      super()
    }
    start(url: string, { method, headers }: { method: string; headers: Headers }, body?: Uint8Array) {
      return promise(async () => {
        // The bytes are read as UTF-8 text.
        const sent = { method, url, headers: Object.fromEntries(headers), body: body && Buffer.from(body).toString() }
        this.response.answer = await requests.send(sent)
      })
    }
    cancel() {}
  }
  return { NativeRequest, NativeResponse }
}
