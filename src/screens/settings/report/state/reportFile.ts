import dayjs from 'dayjs'
import { unparse } from 'papaparse'
import { writeTextFile } from '@/platform/files'
import { permissions } from '@/platform/permissions'
import type { BalanceChangeRow } from '../models/balanceChangeRow'

export const checkWriteStoragePermission = async (): Promise<boolean> =>
  (await permissions.check('writeStorage')) === 'granted' || (await permissions.request('writeStorage')) === 'granted'

/** Writes the rows as a CSV file named after this minute, and gives its address. */
export const exportAndSaveCSVFile = async (rows: BalanceChangeRow[]): Promise<string> =>
  writeTextFile(dayjs().format('[quorlan_]DD_MM_YYYY_HH_mm[.csv]'), unparse(rows, { newline: '\n' }))
