import { ExHandler } from '@/errors/ExHandler'
import { userMessages } from '@/errors/userMessages'
import { shareFile } from '@/platform/share'
import { watchDefaultAccount } from '@/screens/wallet/state/account/watchDefaultAccount'
import { inBackground } from '@/utils/async/inBackground'
import { sleep } from '@/utils/async/wait'
import type { Thunk } from '@/utils/store/state'
import { collectReport } from './collectReport'
import { exportAndSaveCSVFile } from './reportFile'

/** iOS shows no share sheet while a modal is still closing. */
const SHARE_DELAY = 300

const INCOMPLETE =
  'This report is incomplete: a part of your history could not be loaded. Please export it again later.'

const share = async (uri: string, isComplete: boolean) => {
  await sleep(SHARE_DELAY)
  await shareFile({ uri, title: 'Export balance changes of the current keychain' })
  // The sheet has covered the first warning.
  if (!isComplete) userMessages.showError(INCOMPLETE)
}

/** Collects the report and writes it. The share sheet opens a moment after this has ended. */
export const actionExportCSV = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const isStillDefault = watchDefaultAccount(getState)
  const { rows, failures } = await dispatch(collectReport())
  // Stored histories are read from whichever account is the default: these rows may be of two.
  if (!isStillDefault()) return
  if (!rows.length) {
    if (failures.length) new ExHandler(failures[0]).showErrorToast()
    else userMessages.showWarning('Your account does not have any transaction history.')
    return
  }
  // Without a word, a report that lacks a source would pass for complete.
  if (failures.length) userMessages.showError(INCOMPLETE)
  inBackground(share(await exportAndSaveCSVFile(rows), !failures.length))
}
