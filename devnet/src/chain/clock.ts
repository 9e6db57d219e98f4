import type { Records } from '../store/records'

/** The time of the whole network. Tests move it, only forwards; it stays ahead after a restart. */
export const openClock = (records: Records) => {
  const stored = records.table<number>('clock')
  let ahead = stored.get('ahead') ?? 0
  return {
    /** milliseconds since 1970 */
    now: () => Date.now() + ahead,
    move: (milliseconds: number) => {
      if (!Number.isSafeInteger(milliseconds) || milliseconds < 0) throw new Error('The clock only moves forwards.')
      stored.set('ahead', ahead + milliseconds)
      ahead += milliseconds
    },
  }
}
