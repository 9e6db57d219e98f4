import { mkdirSync, readFileSync, unlinkSync, writeFileSync } from 'node:fs'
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
    // After a restart of the machine another process may have got the number, even this one.
    if (owner === process.pid ? held.has(path) : owner && isRunning(owner))
      throw new Error(`The local network in ${directory} is already running. End process ${owner} first.`)
    // Its process was killed and could not clean up.
    unlinkSync(path)
    take()
  }
  held.add(path)
  return () => {
    held.delete(path)
    unlinkSync(path)
  }
}
