/*
 * Compares the cold start of the wallet with that of an almost empty app, by time and by the
 * gzipped size of the scripts requested. Both bundles are built first, so that no build runs
 * during a measurement.
 */
import { bundle } from '../lib/bundle'
import { coldStarts, type ColdStart } from './coldStart'
import { milliseconds, type Row } from './row'

const RUNS = 9

const kilobytes = (size: number) => `${(size / 1024).toFixed(0)} KB`

export default async (): Promise<Row[]> => {
  const web = await bundle('web')
  const empty = await bundle('web', { entry: 'scripts/bench/emptyApp.tsx', folder: 'empty' })
  // The results come back in the order of the folders: the empty app first, then the wallet.
  const [yardstick, wallet] = (await coldStarts([empty, web], RUNS)) as [ColdStart, ColdStart]
  return [
    {
      what: 'first screen, cold start',
      measured: milliseconds(wallet.time),
      yardstick: `empty app ${milliseconds(yardstick.time)}`,
      wanted: 'at most 1.5 times',
      good: wallet.time <= 1.5 * yardstick.time,
    },
    {
      what: 'script for the first screen, gzipped',
      measured: kilobytes(wallet.script),
      yardstick: `empty app ${kilobytes(yardstick.script)}`,
      wanted: 'at most 600 KB',
      good: wallet.script <= 600 * 1024,
    },
  ]
}
