import { cpSync, existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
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

/**
 * Bundles the app for a platform into `.local/<platform>` and gives that folder.
 * Does nothing when neither a source nor a build-time setting changed since the last time.
 */
export const bundle = async (platform: Platform, options: BundleOptions = {}): Promise<string> => {
  const folder = join('.local', options.folder ?? platform)
  const mark = `${folder}.built`
  const set = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  const wanted = fingerprint(options.entry ? [...sources, dirname(options.entry)] : sources, [options, set.sort()])
  if (existsSync(folder) && existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return folder

  const fresh = `${folder}.new`
  rmSync(fresh, { recursive: true, force: true })
  mkdirSync('.local', { recursive: true })
  // The maps tell which files a script holds. The played phones run a phone's script as text.
  const form = platform === 'web' ? ['--source-maps', 'external'] : ['--no-bytecode', '--no-minify']
  const words = ['export', '--platform', platform, '--output-dir', fresh, ...form]
  const { code, output } = await runQuietly(...tool('expo', ...words), {
    env: { ...process.env, EXPO_OFFLINE: '1', CI: '1', ...(options.entry && { WALLET_ENTRY: options.entry }) },
  })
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
}
