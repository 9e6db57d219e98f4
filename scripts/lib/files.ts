import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'

const filesOf = (path: string): string[] => {
  if (!existsSync(path)) return []
  if (!statSync(path).isDirectory()) return [path]
  return readdirSync(path)
    .filter(name => name !== 'node_modules' && !/\.test\.tsx?$/.test(name))
    .flatMap(name => filesOf(join(path, name)))
}

/** Changes with every file of the given ones, and of folders among them, and with nothing else. Tests don't count. */
export const fingerprint = (paths: string[], settings: unknown): string => {
  const hash = createHash('sha256').update(JSON.stringify(settings))
  for (const file of paths.flatMap(filesOf)) hash.update(file).update(readFileSync(file))
  return hash.digest('hex')
}
