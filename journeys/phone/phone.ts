import { EventEmitter } from 'node:events'
import { setTimeout as sleep } from 'node:timers/promises'
import type { Device, System } from './device'
import { isVisible } from './elements'
import { createLayout } from './layout'
import { textOf } from './nativeViews'
import { takePicture } from './picture'
import { createRequests } from './requests'
import { startRun } from './run'

/** How long a journey waits for something, in milliseconds. */
const PATIENCE = 60_000

/** What ends a journey when the app had a fault. Where the test stood then tells nothing about it. */
const faultOf = (message: string) => Object.assign(new Error(message), { stack: message })

/** A phone with the wallet on it. */
export const startPhone = async (system: System, network: string, browser: Device['browser']) => {
  const layOut = await createLayout(system)
  const events = new EventEmitter()
  /** The first fault of the app: it ends the journey. */
  let fault: Promise<string> | undefined
  let isTold = false

  const device: Device = {
    system,
    browser,
    requests: createRequests(network, events),
    entries: new Map(),
    secrets: new Map(),
    clipboard: '',
    fail: message => void (fault ??= withPicture(message)),
    restart: () => {
      stop()
      run = startRun(device, layOut)
      events.emit('load')
    },
  }
  let run = startRun(device, layOut)
  const stop = () => {
    run.stop()
    device.requests.drop()
  }

  const picture = async (path: string) => takePicture(await browser(), run.elements(), path)

  /** The message of a failure, with a picture of what the user sees then. */
  const withPicture = async (message: string): Promise<string> => {
    await sleep(300)
    const test = expect.getState().currentTestName ?? 'start'
    const path = `.local/phone/${system}-${test.replace(/\W+/g, '-').slice(0, 80)}.png`
    return picture(path).then(
      () => `${message}\nPicture: ${path}`,
      error => `${message}\nNo picture: ${error}`,
    )
  }
  const shownTexts = () => {
    const texts = run.elements().filter(element => element.view.type === 'RCTText' && isVisible(element))
    return texts.map(({ view }) => textOf(view)).join(' | ')
  }

  return {
    device,
    events,
    stop,
    picture,
    /** The app as it runs now. */
    run: () => run,
    elements: () => run.elements(),
    /** The window that covers the others and the screens. */
    topWindow: () => run.elements().findLast(({ window, isShown }) => window && isShown)?.window,
    /** Throws the app's fault, once. */
    checkFault: async () => {
      if (!fault || isTold) return
      isTold = true
      throw faultOf(await fault)
    },
    /** Waits until something is found, or true. */
    until: async <Found>(find: () => Found | undefined, what: string, timeout = PATIENCE): Promise<Found> => {
      for (const end = Date.now() + timeout; ; await sleep(20)) {
        if (isTold) throw faultOf('The app had a fault in a test before this one, which ended the journey.')
        if (fault) throw faultOf(await fault)
        const found = find()
        if (found) return found
        if (Date.now() < end) continue
        const message = `Waited in vain for ${what}. On the screen: ${shownTexts()}`
        // Who sets a time of its own goes on without it.
        throw new Error(timeout === PATIENCE ? await withPicture(message) : message)
      }
    },
  }
}

export type Phone = Awaited<ReturnType<typeof startPhone>>
