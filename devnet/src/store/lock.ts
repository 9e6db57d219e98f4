import { mkdirSync, readFileSync, rmSync, statSync, utimes, writeFileSync } from 'node:fs'
import { join } from 'node:path'

export const isRunning = (pid: number): boolean => {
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

const readIfThere = (path: string): string => {
  try {
    return readFileSync(path, 'utf8')
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') throw error
    return ''
  }
}

const isLeftOver = (path: string, owner: number): boolean => {
  if (owner === process.pid) return !held.has(path)
  // No number: its process is about to write it, or lets it go just now.
  if (owner && !isRunning(owner)) return true
  const renewed = statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? Date.now()
  return Math.abs(Date.now() - renewed) >= LEFT_OVER
}

/**
 * Takes a lock and gives the function that lets it go, or else the number of the process that holds it, 0 if unknown.
 * A process that stood still for some seconds may have lost it to another.
 */
export const takeLock = (path: string): (() => void) | number => {
  try {
    writeFileSync(path, String(process.pid), { flag: 'wx' })
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error
    const owner = Number(readIfThere(path))
    if (!isLeftOver(path, owner)) return owner
    // Its process was killed and could not clean up.
    rmSync(path, { force: true })
    return takeLock(path)
  }
  held.add(path)
  const renewing = setInterval(() => utimes(path, new Date(), new Date(), () => {}), RENEWED_EVERY)
  renewing.unref()
  return () => {
    clearInterval(renewing)
    held.delete(path)
    if (readIfThere(path) === String(process.pid)) rmSync(path, { force: true })
  }
}

/** Makes sure that one network alone writes into a directory. Gives the function that lets it go. */
export const lockDirectory = (directory: string): (() => void) => {
  mkdirSync(directory, { recursive: true })
  const lock = takeLock(join(directory, 'lock'))
  if (typeof lock === 'function') return lock
  const advice = lock ? `End process ${lock} first.` : 'Try again in a few seconds.'
  throw new Error(`The local network in ${directory} is already running. ${advice}`)
}
