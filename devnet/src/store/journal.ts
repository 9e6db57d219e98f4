import {
  closeSync,
  existsSync,
  fstatSync,
  ftruncateSync,
  mkdirSync,
  openSync,
  readFileSync,
  statSync,
  truncateSync,
  writeSync,
} from 'node:fs'
import { join } from 'node:path'

export interface Journal<Line> {
  /** The line is in the file, safe from the end of this process, when the call returns. */
  write(line: Line): void
  close(): void
}

/**
 * An append-only file of JSON lines. Hands every complete line to `read`, then keeps the file open
 * for more; a line that was cut off when the process was killed was never answered for and is dropped.
 */
export const openJournal = <Line>(directory: string, name: string, read: (line: Line) => void): Journal<Line> => {
  mkdirSync(directory, { recursive: true })
  const path = join(directory, name)
  let length = 0
  if (existsSync(path)) {
    const bytes = readFileSync(path)
    const end = bytes.lastIndexOf(10) + 1
    while (length < end) {
      const next = bytes.indexOf(10, length)
      try {
        read(JSON.parse(bytes.toString('utf8', length, next)) as Line)
      } catch (error) {
        throw new Error(`The local network can't read ${path}. To begin anew, delete ${directory}.`, { cause: error })
      }
      length = next + 1
    }
    if (end < bytes.length) truncateSync(path, end)
  }
  const file = openSync(path, 'a')
  /** Another network takes over the directory of one that stood still for long, as after Ctrl-Z, or once it is renamed. */
  const endIfTakenOver = () => {
    const size = statSync(path, { throwIfNoEntry: false })?.size ?? fstatSync(file).size
    if (size === length) return
    console.error(`Another local network has taken over ${directory}, so this one ends.`)
    // At once: whatever this network still wrote would make the file unreadable.
    process.exit(1)
  }
  return {
    write: line => {
      endIfTakenOver()
      const bytes = Buffer.from(`${JSON.stringify(line)}\n`)
      try {
        let written = 0
        while (written < bytes.length) written += writeSync(file, bytes, written)
        length += bytes.length
      } catch (error) {
        // A full disk may have taken a part; the next line would be glued to it.
        ftruncateSync(file, length)
        throw error
      }
    },
    close: () => closeSync(file),
  }
}
