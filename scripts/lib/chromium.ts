import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']
const macApps = [
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
]

const runnable = (path: string): boolean => {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

const onPath = (): string | undefined =>
  String(process.env['PATH'] ?? '')
    .split(delimiter)
    .flatMap(folder => names.map(name => join(folder, name)))
    .concat(macApps)
    .find(runnable)

/** The browser for the journeys: CHROMIUM_PATH, one on PATH, or one that the system's package manager installs. */
export const findChromium = (): string => {
  const set = process.env['CHROMIUM_PATH']
  if (set) {
    if (runnable(set)) return set
    throw new Error(`CHROMIUM_PATH names ${set}, which can't be run. Set it to a Chromium or Chrome program.`)
  }
  const found = onPath()
  if (found) return found

  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …')
    const quiet = { stdio: 'ignore' as const, env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
    spawnSync('apt-get', ['update'], quiet)
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], quiet)
    const installed = onPath()
    if (installed) return installed
  }
  throw new Error(
    'The browser journeys need Chromium: install it, or set CHROMIUM_PATH to a Chromium or Chrome program.',
  )
}
