import { mkdirSync, readFileSync, rmSync, statSync, utimes, writeFileSync } from 'node:fs'
import { join } from 'node:path'

const isRunning = (pid: number): boolean => {
  try {
    process.kill(pid, 0)
    return true
  } catch (error) {
    // EPERM: it runs, but as somebody else.
    return (error as NodeJS.ErrnoException).code === 'EPERM'
  }
}

const RENEWED_EVERY = 2000
/** A lock that wasn't renewed for so long is left over, whichever process has the number by now. */
const LEFT_OVER = 5 * RENEWED_EVERY

const held = new Set<string>()

/** Makes sure that one network alone writes into a directory. Gives the function that lets it go. */
export const lockDirectory = (directory: string): (() => void) => {
  mkdirSync(directory, { recursive: true })
  const path = join(directory, 'lock')
  const take = () => writeFileSync(path, String(process.pid), { flag: 'wx' })
  try {
    take()
  } catch {
    const owner = Number(readFileSync(path, 'utf8'))
    const isRenewed = Date.now() - statSync(path).mtimeMs < LEFT_OVER
    if (owner === process.pid ? held.has(path) : owner && isRenewed && isRunning(owner))
      throw new Error(`The local network in ${directory} is already running. End process ${owner} first.`)
    // Its process was killed and could not clean up.
    rmSync(path)
    take()
  }
  held.add(path)
  const renewing = setInterval(() => utimes(path, new Date(), new Date(), () => {}), RENEWED_EVERY)
  renewing.unref()
  return () => {
    clearInterval(renewing)
    held.delete(path)
    rmSync(path, { force: true })
  }
}
