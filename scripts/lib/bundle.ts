import { createHash } from 'node:crypto'
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { runQuietly } from './processes'

export type Platform = 'web' | 'android' | 'ios'

export interface BundleOptions {
  /** What the bundle starts from; the app itself when left out. */
  entry?: string
  /** Build-time settings (EXPO_PUBLIC_…). */
  settings?: Record<string, string>
  /** Folder below `.local`; the platform's name when left out. */
  folder?: string
}

const sources = ['index.ts', 'app.config.ts', 'babel.config.js', 'package.json', 'package-lock.json', 'src', 'public', 'chain-sdk']

const files = (path: string): string[] => {
  if (!existsSync(path)) return []
  if (!statSync(path).isDirectory()) return [path]
  return readdirSync(path)
    .filter(name => name !== 'node_modules' && !/\.test\.tsx?$/.test(name))
    .flatMap(name => files(join(path, name)))
}

/** Changes with every source file of the app and every build-time setting, and with nothing else. */
const fingerprint = (options: BundleOptions): string => {
  const hash = createHash('sha256').update(JSON.stringify(options))
  for (const [name, value] of Object.entries(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}\n`)
  }
  const roots = options.entry ? [...sources, join(options.entry, '..')] : sources
  for (const file of roots.flatMap(files)) hash.update(file).update(readFileSync(file))
  return hash.digest('hex')
}

/**
 * Bundles the app for a platform into `.local/<platform>` and gives that folder.
 * Does nothing when no source changed since the last time.
 */
export const bundle = async (platform: Platform, options: BundleOptions = {}): Promise<string> => {
  const folder = join('.local', options.folder ?? platform)
  const mark = `${folder}.built`
  const wanted = fingerprint(options)
  if (existsSync(folder) && existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return folder

  const fresh = `${folder}.new`
  rmSync(fresh, { recursive: true, force: true })
  mkdirSync('.local', { recursive: true })
  const { code, output } = await runQuietly('npx', ['expo', 'export', '--platform', platform, '--output-dir', fresh], {
    env: {
      ...process.env,
      EXPO_OFFLINE: '1',
      CI: '1',
      ...(options.entry && { WALLET_ENTRY: options.entry }),
      ...options.settings,
    },
  })
  if (code !== 0) throw new Error(`The ${platform} bundle failed:\n${output}`)

  rmSync(folder, { recursive: true, force: true })
  try {
    renameSync(fresh, folder)
  } catch {
    cpSync(fresh, folder, { recursive: true })
  }
  writeFileSync(mark, wanted)
  return folder
}
