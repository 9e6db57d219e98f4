import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { isRunning, takeLock } from 'devnet/src/store/lock'
import { fingerprint } from './files'
import { runQuietly, tool } from './processes'

export type Platform = 'web' | 'android' | 'ios'

export interface BundleOptions {
  /** What the bundle starts from; the app itself when left out. */
  entry?: string
  /** Folder below `.local`; the platform's name when left out. */
  folder?: string
}

const sources = [
  ...['index.ts', 'src', 'public', 'chain-sdk'],
  ...['app.config.ts', 'babel.config.js', 'metro.config.js', 'tsconfig.json', 'package.json', 'package-lock.json'],
  ...['patches', 'scripts/compileAhead.cjs', 'scripts/plainExports.cjs'],
  ...['.env', '.env.production', '.env.local', '.env.production.local'],
]

/** Waits while another command builds the same. */
const lockWhenFree = async (path: string): Promise<() => void> => {
  let lock = takeLock(path)
  if (typeof lock === 'number') console.log('Another command is building the wallet; waiting for it …')
  while (typeof lock === 'number') {
    await pause(500)
    lock = takeLock(path)
  }
  return lock
}

/**
 * Bundles the app for a platform into `.local/<platform>` and gives that folder.
 * Does nothing when neither a source nor a build-time setting changed since the last time.
 */
export const bundle = async (platform: Platform, options: BundleOptions = {}): Promise<string> => {
  const name = options.folder ?? platform
  const folder = join('.local', name)
  const mark = `${folder}.built`
  const set = Object.entries(process.env).filter(([variable]) => variable.startsWith('EXPO_PUBLIC_'))
  const print = () => fingerprint(options.entry ? [...sources, dirname(options.entry)] : sources, [options, set.sort()])
  const isBuilt = (wanted: string) => existsSync(folder) && existsSync(mark) && readFileSync(mark, 'utf8') === wanted
  if (isBuilt(print())) return folder

  mkdirSync('.local', { recursive: true })
  const release = await lockWhenFree(`${folder}.lock`)
  // A folder of its own: a command that stood still may go on after another has taken the lock from it.
  const fresh = `${folder}.new-${process.pid}`
  try {
    const wanted = print()
    if (isBuilt(wanted)) return folder

    for (const left of readdirSync('.local'))
      if (left.startsWith(`${name}.new`) && !isRunning(Number(left.split('-').pop())))
        rmSync(join('.local', left), { recursive: true, force: true })
    // The maps tell which files a script holds. The played phones run a phone's script as text.
    const form = platform === 'web' ? ['--source-maps', 'external'] : ['--no-bytecode', '--no-minify']
    const words = ['export', '--platform', platform, '--output-dir', fresh, ...form]
    const { code, output } = await runQuietly(...tool('expo', ...words), {
      env: { ...process.env, EXPO_OFFLINE: '1', CI: '1', ...(options.entry && { WALLET_ENTRY: options.entry }) },
    })
    // The toolkit's own log: what we keep lies in one folder.
    rmSync('.expo', { recursive: true, force: true, maxRetries: 3 })
    if (code !== 0) throw new Error(`The ${platform} bundle failed:\n${output}`)

    // Ended in between, the next run must not take the new bundle for the one before.
    rmSync(mark, { force: true })
    rmSync(folder, { recursive: true, force: true })
    try {
      renameSync(fresh, folder)
    } catch {
      cpSync(fresh, folder, { recursive: true })
    }
    writeFileSync(mark, wanted)
    return folder
  } finally {
    rmSync(fresh, { recursive: true, force: true })
    release()
  }
}
