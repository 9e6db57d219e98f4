import { readFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Page } from 'playwright-core'

/** The most script that a browser may fetch, in KB gzipped. */
export const BUDGET = { firstScreen: 500, markets: 650 }

/** The scripts that a page has fetched once it is quiet, as files of the bundle in `folder`. */
export const fetchedScripts = async (page: Page, folder: string): Promise<string[]> => {
  await page.waitForLoadState('networkidle')
  const addresses = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name))
  const paths = addresses.map(address => new URL(address).pathname).filter(path => path.endsWith('.js'))
  return [...new Set(paths)].map(path => join(folder, path))
}

export const gzippedKilobytes = (scripts: string[]): number =>
  scripts.reduce((size, script) => size + gzipSync(readFileSync(script)).length, 0) / 1024

/** The files that a script was made of, by their paths in the project. The first script's parts share one list. */
export const sourcesOf = (script: string): string[] => {
  const map = basename(/^\/\/# sourceMappingURL=(.*)$/m.exec(readFileSync(script, 'utf8'))![1]!)
  const { sources } = JSON.parse(readFileSync(join(dirname(script), map), 'utf8')) as { sources: string[] }
  return sources.map(source => source.replace(/^\//, ''))
}
