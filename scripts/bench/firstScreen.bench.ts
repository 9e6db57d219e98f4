import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { chromium, type Browser } from 'playwright-core'
import { startDevnet } from 'devnet'
import { bundle } from '../lib/bundle'
import { findChromium } from '../lib/chromium'
import { median, milliseconds, type Row } from './row'

const runs = 7

/** From the address typed to the first thing that the app itself draws, with an empty cache. A new user sees the splash. */
const coldStart = async (browser: Browser, url: string): Promise<{ time: number; script: number }> => {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } })
  const page = await context.newPage()
  const scripts = new Set<string>()
  page.on('request', request => request.resourceType() === 'script' && scripts.add(new URL(request.url()).pathname))
  const began = performance.now()
  await page.goto(url, { waitUntil: 'commit' })
  await page.waitForFunction(() => document.querySelector('#root svg') ?? document.getElementById('root')?.innerText.trim())
  const time = performance.now() - began
  await context.close()
  return { time, script: [...scripts].length ? sizeOf(scripts) : 0 }
}

let folder = ''
const sizeOf = (paths: Iterable<string>): number => {
  let size = 0
  for (const path of paths) size += gzipSync(readFileSync(join(folder, path))).length
  return size
}

const measure = async (browser: Browser, web: string) => {
  folder = web
  const network = await startDevnet({ port: 0, web })
  const results = []
  for (let i = 0; i < runs; i++) results.push(await coldStart(browser, network.url))
  await network.close()
  return { time: median(results.map(r => r.time)), script: results[0]!.script }
}

const kilobytes = (size: number) => `${(size / 1024).toFixed(0)} KB`

export default async (): Promise<Row[]> => {
  const web = await bundle('web')
  const empty = await bundle('web', { entry: 'scripts/bench/emptyApp.tsx', folder: 'empty' })
  const browser = await chromium.launch({ executablePath: findChromium() })
  try {
    const yardstick = await measure(browser, empty)
    const wallet = await measure(browser, web)
    const parts = readdirSync(join(web, '_expo/static/js/web')).length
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
        yardstick: `empty app ${kilobytes(yardstick.script)}; ${parts} files in all`,
        wanted: 'at most 600 KB',
        good: wallet.script <= 600 * 1024,
      },
    ]
  } finally {
    await browser.close()
  }
}
