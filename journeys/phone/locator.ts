/*
 * Plays the browser driver's locators on a phone's elements. A locator holds only a name for
 * messages and a function that searches the current elements anew at each use, so it survives the
 * app's redraws. `createFinders` and `createLocator` call each other: every locator carries
 * finders that search inside what it finds. Actions wait through `phone.until` and then go to the
 * current run by the view's tag. An element handle differs in that it sticks to one tag.
 */
import { setTimeout as sleep } from 'node:timers/promises'
import type { ElementHandle, Locator, Page } from 'playwright-core'
import {
  isDisabled,
  isInside,
  isVisible,
  labelOf,
  linesIn,
  nameOf,
  roleOf,
  stateOf,
  type Element,
  type State,
} from './elements'
import { isText, textOf } from './nativeViews'
import type { Phone } from './phone'

type Words = string | RegExp
type RoleOptions = NonNullable<Parameters<Page['getByRole']>[1]>

/** What a locator finds: on the whole screen, or inside one element. */
type Find = (outer?: Element) => Element[]

/**
 * Lets `filter` run the search of another locator inside a given element, which the driver's own
 * `Locator` type has no way to ask for.
 */
const finds = new WeakMap<Locator, Find>()

const plain = (text: string) => text.replace(/[\s\u200b]+/g, ' ').trim()

/**
 * A string fits as a part and in any case, so "pay" fits "Pay now"; with `exact` it must be the
 * whole text in the same case. A pattern ignores `exact`. A missing text, such as an absent
 * placeholder, never fits.
 */
const fits = (wanted: Words, text: unknown, exact = false): boolean => {
  if (typeof text !== 'string') return false
  if (wanted instanceof RegExp) return wanted.test(plain(text))
  return exact ? plain(text) === plain(wanted) : plain(text).toLowerCase().includes(plain(wanted).toLowerCase())
}

/**
 * Drops an element when another found one lies inside it. When a text and a text nested in it both
 * hold the words, the nested one remains.
 */
const innermost = (found: Element[]) => found.filter(element => !found.some(other => isInside(other, element)))

/**
 * Climbing past the root gives undefined.
 */
const ancestor = (element: Element | undefined, steps: number): Element | undefined =>
  steps ? ancestor(element?.parent, steps - 1) : element

/** The ways to find something on the whole screen, or inside what `within` finds. `place` names that in messages. */
export const createFinders = (phone: Phone, within?: Find, place = '') => {
  const search = (name: string, test: (element: Element) => boolean, choose = (found: Element[]) => found) =>
    createLocator(phone, place + name, outer => {
      // Undefined means the whole screen, while an empty list means that the outer locator found
      // nothing, and then nothing is found here either.
      const places = within ? within(outer) : outer && [outer]
      const isThere = (element: Element) => !places || places.some(one => isInside(element, one))
      return choose(phone.elements().filter(element => test(element) && isThere(element)))
    })

  return {
    getByText: (words: Words, { exact = false } = {}) =>
      search(`text "${words}"`, ({ view }) => isText(view) && fits(words, textOf(view), exact), innermost),
    getByLabel: (words: Words, { exact = false } = {}) =>
      search(`label "${words}"`, element => fits(words, labelOf(element), exact)),
    getByPlaceholder: (words: Words, { exact = false } = {}) =>
      search(`placeholder "${words}"`, ({ view }) => fits(words, view.props['placeholder'], exact)),
    getByTestId: (id: string) => search(`part "${id}"`, ({ view }) => view.props['testID'] === id),
    // Options besides `name` and `exact` are taken as states. A state that an element lacks counts
    // as false, so `selected: false` also fits elements that can't be selected.
    getByRole: (role: string, { name, exact, ...states }: RoleOptions = {}) =>
      search(
        `${role} "${name ?? ''}"`,
        element =>
          element.isShown &&
          roleOf(element) === role &&
          (name === undefined || fits(name, nameOf(element), exact)) &&
          Object.entries(states).every(([state, wanted]) => !!stateOf(element, state as State) === wanted),
      ),
    /** Takes "..", "../.." and a state, such as "[aria-selected=false]". */
    locator: (selector: string) => {
      // "../.." splits into two parts and so climbs two steps. Elements without such an ancestor
      // drop out.
      if (within && /^\.\.(\/\.\.)*$/.test(selector))
        return createLocator(phone, `${place}${selector}`, outer =>
          within(outer).flatMap(element => ancestor(element, selector.split('/').length) ?? []),
        )
      // "[aria-selected=false]" gives the state "selected" and the wanted "false". Any other
      // selector throws, as does ".." on the whole screen, where there is nothing to climb from.
      const [, state, wanted] = /^\[aria-(\w+)=(true|false)\]$/.exec(selector) ?? []
      if (!state) throw new Error(`A played phone finds nothing by "${selector}"`)
      return search(selector, element => String(stateOf(element, state as State)) === wanted)
    },
  }
}

/** The browser driver's locator on a played phone, as far as the journeys use it. */
const createLocator = (phone: Phone, name: string, find: Find): Locator => {
  const pick = (which: string, choose: (found: Element[]) => Element[]) =>
    createLocator(phone, `${which} ${name}`, outer => choose(find(outer)))
  // Takes the first match and doesn't mind if there are more.
  const one = (timeout?: number) => phone.until(() => find()[0], `${name} to be there`, timeout)

  /** Waits until a user could press it: it stands still, and nothing covers it. */
  const ready = async (timeout?: number): Promise<Element> => {
    await phone.run().free(await one(timeout))
    // With a window open, only elements in the topmost one qualify; with none open, only those
    // outside windows do.
    const free = () =>
      find().find(element => isVisible(element) && !isDisabled(element) && element.window === phone.topWindow())
    // Looks twice, 30 ms apart, and goes round again if another element was found or it moved up
    // or down. The timeout counts anew in each round.
    for (;;) {
      const before = await phone.until(free, `${name} to take a press`, timeout)
      await sleep(30)
      const now = free()
      if (now?.view.tag === before.view.tag && now.box.y === before.box.y) return now
    }
  }
  const press = async (times: number, { timeout, trial }: { timeout?: number; trial?: boolean } = {}) => {
    const { view } = await ready(timeout)
    // A trial waits like a real press but does nothing. A double click waits only before its first
    // press.
    if (!trial) for (let time = 0; time < times; time++) await phone.run().press(view.tag)
  }

  const locator = {
    ...createFinders(phone, find, `${name} > `),
    first: () => pick('first', found => found.slice(0, 1)),
    last: () => pick('last', found => found.slice(-1)),
    // Counts from 0, but the name in messages counts from 1. Past the end it finds nothing.
    nth: (at: number) => pick(`${at + 1}.`, found => found.slice(at, at + 1)),
    filter: ({ has, hasText, visible }: { has?: Locator; hasText?: Words; visible?: boolean }) =>
      pick('fitting', found =>
        found
          .filter(element => !visible || isVisible(element))
          .filter(element => !has || finds.get(has)!(element).length)
          .filter(element => !hasText || fits(hasText, linesIn(element).join(' '))),
      ),
    // Answers at once, as `isVisible` does, whereas `isDisabled` first waits for an element.
    count: async () => find().length,
    isVisible: async () => find().some(isVisible),
    isDisabled: async () => isDisabled(await one()),
    isEditable: async () => !isDisabled(await one()),
    waitFor: async ({ state = 'visible', timeout }: { state?: string; timeout?: number } = {}) => {
      // "detached" waits until nothing is found, "hidden" only until nothing found is visible.
      const isThere = () => (state === 'detached' ? find().length > 0 : find().some(isVisible))
      await phone.until(() => isThere() === (state === 'visible'), `${name} to be ${state}`, timeout)
    },
    click: (options?: object) => press(1, options),
    dblclick: (options?: object) => press(2, options),
    fill: async (text: string) => phone.run().fill((await ready()).view, text),
    blur: () => phone.run().blur(),
    textContent: async () => linesIn(await one()).join(''),
    innerText: async () => linesIn(await one()).join('\n'),
    inputValue: async () => phone.run().valueOf((await one()).view),
    allTextContents: async () => find().map(element => linesIn(element).join('')),
    allInnerTexts: async () => find().map(element => linesIn(element).join('\n')),
    boundingBox: async () => (await one()).box,
    // Fixes the tag now; the handle doesn't search by the locator again.
    elementHandle: async () => createHandle(phone, (await one()).view.tag),
  } as unknown as Locator
  finds.set(locator, find)
  return locator
}

/** One element, whatever else comes to look like it. */
const createHandle = (phone: Phone, tag: number) =>
  ({
    click: () => phone.run().press(tag),
    /** The journeys' functions press it, whatever covers it. */
    evaluate: async (work: (element: { click: () => void }) => void) => {
      // The given function runs to its end without waiting, so its clicks are only counted, then
      // played one after the other.
      let presses = 0
      work({ click: () => presses++ })
      for (; presses; presses--) await phone.run().press(tag)
    },
    // A view that has left the screen's elements counts as hidden too.
    waitForElementState: (state: 'hidden') =>
      phone.until(
        () => !phone.elements().some(element => element.view.tag === tag && isVisible(element)),
        `an element to be ${state}`,
      ),
  }) as unknown as ElementHandle
