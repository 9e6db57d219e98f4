import type { Page } from 'playwright-core'
import type { RootState } from '@/utils/store/state'
import { startJourney } from './wallet'

/** As `startJourney`, on the gallery's page that holds the whole wallet. */
export const startStagedJourney = async () => {
  const journey = await startJourney(process.env['GALLERY_BUILD'] ?? '.local/gallery')
  return { ...journey, open: () => journey.open('/?page=app') }
}

const stageIsThere = (page: Page) => page.waitForFunction(() => 'stage' in globalThis)

/** Opens a route as a screen would, with any parameters that are plain data. */
export const openRoute = async (page: Page, name: string, params?: object): Promise<void> => {
  await stageIsThere(page)
  await page.evaluate(route => stage.navigate(route.name, route.params), { name, params })
}

/** Dispatches one of the actions that `gallery/app/stage.tsx` lists, and waits for its end. */
export const runAction = async (page: Page, name: string, ...args: unknown[]): Promise<void> => {
  await stageIsThere(page)
  await page.evaluate(action => stage.run(action.name, action.args), { name, args })
}

export const readSlice = async <Name extends keyof RootState>(page: Page, name: Name): Promise<RootState[Name]> => {
  await stageIsThere(page)
  return JSON.parse(await page.evaluate(key => JSON.stringify(stage.getState()[key]), name as keyof RootState)) as never
}
