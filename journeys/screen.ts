import type { Page } from 'playwright-core'

type Words = string | RegExp

/** Runs in the page: whether nothing spins, and the text has stood still for some frames. */
const RESTS = `(async () => {
  const before = document.body.innerText
  for (let frame = 0; frame < 4; frame++) await new Promise(requestAnimationFrame)
  const spins = sign => sign.checkVisibility({ opacityProperty: true, visibilityProperty: true })
  return document.body.innerText === before && ![...document.querySelectorAll('[role=progressbar]')].some(spins)
})()`

export const comesToRest = async (page: Page): Promise<boolean> => {
  for (const end = Date.now() + 60_000; Date.now() < end;) if (await page.evaluate<boolean>(RESTS)) return true
  return false
}

/**
 * How a journey finds things, by their whole text. Screens that are covered stay in the page; where one of them may
 * show the same, `last…` takes that of the screen on top. The page is asked for at each use: it is opened later.
 */
export const onScreen = (page: () => Page) => {
  const text = (words: Words) => page().getByText(words, { exact: true }).filter({ visible: true })
  const button = (name: Words) => page().getByRole('button', { name, exact: true })
  const arrow = () => page().getByLabel('Back', { exact: true }).filter({ visible: true }).last()
  return {
    text,
    button,
    firstText: (words: Words) => text(words).first(),
    lastText: (words: Words) => text(words).last(),
    lastButton: (name: Words) => button(name).last(),
    shownButton: (name: Words) => button(name).filter({ visible: true }),
    part: (testID: string) => page().getByTestId(testID).filter({ visible: true }),
    /** Presses twice at once, again and again, whatever covers the button, until the outcome shows. */
    pressOften: async (name: Words, outcome: Words) => {
      const target = (await button(name).elementHandle())!
      for (const end = Date.now() + 60_000; Date.now() < end && !(await text(outcome).last().isVisible());) {
        await target.evaluate((element: HTMLElement) => [1, 2].forEach(() => element.click()))
        await page().waitForTimeout(100)
      }
      await text(outcome).last().waitFor({ timeout: 1000 })
    },
    back: () => arrow().click(),
    /** Goes back, and waits until the screen is gone. */
    leave: async () => {
      const own = (await arrow().elementHandle())!
      await own.click()
      await own.waitForElementState('hidden')
    },
  }
}
