import { once } from 'node:events'
import { setTimeout as sleep } from 'node:timers/promises'
import { runInNewContext } from 'node:vm'
import type { Page, Request, Response, Route } from 'playwright-core'
import { isVisible, type Element } from './elements'
import { createFinders } from './locator'
import { isInput } from './nativeViews'
import type { Phone } from './phone'

/** How long nothing may change on a screen that has loaded, in milliseconds. */
const REST = 250

/** The browser driver's page, played by a phone, as far as the journeys use it. */
export const createPage = (phone: Phone): Page => {
  const shown = () => phone.elements().filter(({ isShown }) => isShown)
  let mouse = { x: 0, y: 0 }
  let pressed = mouse
  const page = {
    ...createFinders(phone),
    /** The app itself, and the pages of its web views. */
    frames: () => [page, ...phone.run().webPages()],
    waitForLoadState: () => {
      const begun = Date.now()
      const isAtRest = () => Date.now() - Math.max(begun, phone.run().changedAt()) > REST
      return phone.until(isAtRest, 'the screen to stand still')
    },
    waitForTimeout: (time: number) => sleep(time),
    waitForEvent: (name: string) => once(phone.events, name),
    waitForResponse: async (address: RegExp) => {
      for (;;) {
        const [response] = (await once(phone.events, 'response')) as [Response]
        if (address.test(response.url())) return response
      }
    },
    on: (name: string, listener: (request: Request) => void) => {
      phone.events.on(name, listener)
      return page
    },
    off: (name: string, listener: (request: Request) => void) => {
      phone.events.off(name, listener)
      return page
    },
    route: async (address: RegExp, handle: (route: Route) => unknown) =>
      phone.device.requests.hold(
        address,
        request =>
          new Promise<void>(resolve => {
            void handle({ request: () => request, fallback: async () => resolve() } as unknown as Route)
          }),
      ),
    screenshot: ({ path }: { path: string }) => phone.picture(path),
    reload: async () => phone.device.restart(),
    mouse: {
      move: async (x: number, y: number) => void (mouse = { x, y }),
      down: async () => void (pressed = mouse),
      /** The journeys drag downwards, to load a list anew. */
      up: () => phone.run().pullDown(shown(), pressed.x, pressed.y),
      wheel: (_x: number, y: number) => phone.run().scroll(shown(), mouse.x, mouse.y, y),
    },
    keyboard: {
      insertText: async (text: string) => {
        const isField = (element: Element) => isInput(element.view) && isVisible(element)
        const input = await phone.until(() => phone.elements().findLast(isField), 'a field')
        await phone.run().fill(input.view, text)
      },
    },
    /** What a journey runs in a page runs here, with what it asks of one. */
    evaluate: (work: () => unknown) =>
      runInNewContext(`(${work})()`, {
        Promise,
        navigator: { clipboard: { readText: () => phone.device.clipboard } },
        requestAnimationFrame: (done: () => void) => setTimeout(done, 16),
        requestIdleCallback: (done: () => void) => setTimeout(done, 16),
      }),
  }
  return page as unknown as Page
}
