import type { SdkStorage } from '../storage'

/** What a write leaves behind when the app ends in the middle of it. */
export type CutOff = 'not written' | 'half written' | 'emptied'

/** Storage in memory for tests. It can end at a given write, as a store does when the app is killed. */
export class MemoryStorage implements SdkStorage {
  readonly entries = new Map<string, string>()
  /** writes and removals so far */
  writes = 0
  private cut?: { write: number; how: CutOff }

  getItem = async (key: string) => this.entries.get(key) ?? null

  setItem = async (key: string, value: string) => this.write(key, value)

  removeItem = async (key: string) => this.write(key, undefined)

  clear = async (): Promise<never> => {
    throw new Error('The chain library must never clear the storage of the whole app.')
  }

  /** The write with this number (from 1) is cut off, and nothing is written after it until `restart`. */
  cutAt(write: number, how: CutOff = 'not written') {
    this.writes = 0
    this.cut = { write, how }
  }

  /** The app starts again on what is stored. */
  restart() {
    this.writes = 0
    this.cut = undefined
  }

  private write(key: string, value: string | undefined) {
    this.writes += 1
    const { write = Infinity, how } = this.cut ?? {}
    if (this.writes === write && value !== undefined) this.leave(key, value, how)
    if (this.writes >= write) throw new Error('The app ended.')
    if (value === undefined) this.entries.delete(key)
    else this.entries.set(key, value)
  }

  private leave(key: string, value: string, how?: CutOff) {
    const half = Math.floor(value.length / 2)
    if (how === 'emptied') this.entries.set(key, '')
    // Long values are written in parts: the beginning is new already, the rest still the old value's.
    if (how === 'half written') this.entries.set(key, value.slice(0, half) + (this.entries.get(key) ?? '').slice(half))
  }
}
