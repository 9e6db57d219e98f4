import { CONSTANT_KEYS } from '@/constants/keys'
import { ErrorCode } from '@/errors/ErrorCode'
import type { Failure } from '@/errors/Failure'
import { inOrder, readList, readValue, saveValue } from '@/services/LocalStoreValues'
import { submitProvideRawTx, type ProvideReport } from '../api/provideApi'

// The pool credits only what it was told of. So a report is on the disk before the coins leave, and goes only once the
// service has it, the user is told that it was refused for good, or the transaction has failed for certain.

const KEY = CONSTANT_KEYS.PROVIDE_REPORTS

/** The strict read: a failure must never pass for an empty list, which would then be written back. */
const read = () => readList<ProvideReport>(readValue, KEY)

const change = (step: (reports: ProvideReport[]) => ProvideReport[]): Promise<boolean> =>
  inOrder(KEY, async () => saveValue(KEY, JSON.stringify(step(await read())))).then(
    () => true,
    error => {
      console.debug('The list of provisions to report could not be changed', error)
      return false
    },
  )

const codeOf = (error: unknown) => (error as Failure | null | undefined)?.code

export const isAlreadyReported = (error: unknown): boolean => codeOf(error) === ErrorCode.api_tx_added

/** The same report will never be taken. */
export const isRefusedForGood = (error: unknown): boolean =>
  codeOf(error) === ErrorCode.api_amount_invalid || codeOf(error) === ErrorCode.api_invalid_arguments

/** To be awaited in the `txHandler`. Tells whether the report is on the disk: if not, no coins may leave. */
export const keepProvideReport = (report: ProvideReport): Promise<boolean> =>
  change(reports => [...reports.filter(({ tx }) => tx !== report.tx), report])

/** Not for a send that "may have been sent": that one keeps its report. Never rejects. */
export const dropProvideReport = async (txId: string): Promise<void> =>
  void (await change(reports => reports.filter(({ tx }) => tx !== txId)))

/** Of all accounts, oldest first. */
export const leftProvideReports = (): Promise<ProvideReport[]> => inOrder(KEY, read)

/**
 * Resolves when the service has the report, now or from before. After a failure the report is still stored: one that
 * `isRefusedForGood` is dropped by whoever tells the user.
 */
export const sendProvideReport = async (report: ProvideReport, captchaCode: string): Promise<void> => {
  try {
    await submitProvideRawTx({ ...report, captchaCode })
  } catch (error) {
    if (!isAlreadyReported(error)) throw error
  }
  await dropProvideReport(report.tx)
}

/** What the user is told of a report that was refused for good. */
export const notAcceptedText = (txId: string): string =>
  `The service has not accepted your payment. Do not pay again. Please contact support about this transaction: ${txId}`
