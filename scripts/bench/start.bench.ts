/*
 * Compares the wallet's start with that of an empty app: the gzipped size of the scripts it
 * fetches, and the time a returning user waits for the tab bar. Both apps run in browsers of the
 * same kind of profile, one kind after the other. The visits that weigh the scripts also create
 * the wallet, so they must come before the timing.
 */
import type { Page } from 'playwright-core'
import { createFirstKey } from '../../journeys/keys'
import { BUDGET, fetchedScripts, gzippedKilobytes } from '../../journeys/scripts'
import { bundle } from '../lib/bundle'
import { milliseconds, type Row } from './row'
import { startBrowser, startTimes, type Profile } from './startTimes'

const RUNS = 9

const weigh = async (page: Page, folder: string) => gzippedKilobytes(await fetchedScripts(page, folder))

const measure = async (web: string, emptyWeb: string, profile: Profile) => {
  const wallet = await startBrowser(web, '[role=tab]', profile)
  const empty = await startBrowser(emptyWeb, '[data-testid=ready]', profile)
  try {
    const emptySize = await empty.visit(page => weigh(page, emptyWeb))
    const sizeRow = (what: string, size: number, budget: number): Row => ({
      what: `script to ${what}, gzipped`,
      measured: `${size.toFixed(0)} KB`,
      yardstick: `empty app ${emptySize.toFixed(0)} KB`,
      wanted: `at most ${budget} KB`,
      good: size <= budget,
    })

    // The first visit finds no key and so shows the button that creates one. The scripts are
    // weighed before the key is made, as going further may fetch more. The key stays for the
    // visits that follow.
    const toFirstScreen = await wallet.visit(async page => {
      await page.getByRole('button', { name: 'Create your master key' }).waitFor()
      const size = await weigh(page, web)
      await createFirstKey(page, 'Bench')
      return size
    })
    // Depends on the key made in the visit before; without it the Markets tab would not appear.
    const toMarkets = await wallet.visit(async page => {
      await page.getByRole('tab', { name: 'Markets' }).waitFor()
      return weigh(page, web)
    })
    const sizes = [
      sizeRow('the first screen', toFirstScreen, BUDGET.firstScreen),
      sizeRow('the Markets tab', toMarkets, BUDGET.markets),
    ]

    const times: Row[] = []
    for (const slowdown of [1, 4]) {
      // The times come back in the order of the browsers given, the wallet's first. With 600 ms
      // against 400 the row shows 1.50 times, and up to 800 would pass.
      const [time, yardstick] = (await startTimes([wallet, empty], slowdown, RUNS)) as [number, number]
      times.push({
        what: `returning user to the tab bar, ${profile}${slowdown > 1 ? `, processor slowed ${slowdown} times` : ''}`,
        measured: `${milliseconds(time)} (${(time / yardstick).toFixed(2)} times)`,
        yardstick: `empty app ${milliseconds(yardstick)}`,
        wanted: 'at most 2 times',
        good: time <= 2 * yardstick,
      })
    }
    return { sizes, times }
  } finally {
    await Promise.all([wallet.stop(), empty.stop()])
  }
}

export default async (): Promise<Row[]> => {
  const web = await bundle('web')
  const emptyWeb = await bundle('web', { entry: 'scripts/bench/emptyApp.tsx', folder: 'empty' })
  // The two profiles are measured one after the other, so that they do not compete for the
  // processor.
  const throwAway = await measure(web, emptyWeb, 'throw-away profile')
  const onDisk = await measure(web, emptyWeb, 'profile on disk')
  // The sizes are listed once, from the profile on disk, and the times for both profiles: six rows
  // in all.
  return [...onDisk.sizes, ...throwAway.times, ...onDisk.times]
}
