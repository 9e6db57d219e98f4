import { ACCOUNT_CONSTANT, isMaybeSent, PrivacyVersion, type TxHandler } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { NotStoredError, payOnce } from '@/services/payOnce'
import type { AccountRequest } from '@/services/wallet/accountOperation'
import { accountServices } from '@/services/wallet/accountServices'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { checkPreviousProvision, type ProvideReport } from '../api/provideApi'
import { failure, SUCCESS, type Outcome } from './outcome'
import {
  dropProvideReport,
  isRefusedForGood,
  keepProvideReport,
  leftProvideReports,
  notAcceptedText,
  sendProvideReport,
} from './provideReports'

export interface Provision extends AccountRequest {
  masterAddress: string
  fee: number
  /** All of the report that is known before the transaction is built. */
  terms: Omit<ProvideReport, 'tx' | 'rawData' | 'signPublicKeyEncode'>
}

/** A provision that has left the wallet, or may have, and that the service hasn't heard of. */
export interface Unreported {
  report: ProvideReport
  /** What the user is told once it has. */
  onceReported: Outcome
}

export type ProvisionOutcome = Outcome & { unreported?: Unreported }

type FreshToken = () => Promise<string>

const PREVIOUS_PENDING = 'Please wait for the previous provision to be completed.'
const NO_SIGNING_KEY = 'Your account’s signing key could not be read. Please try again.'
const STILL_TO_REPORT = 'Your coins were sent and are not sent again. Pull down and confirm to finish.'

const endOfReport = async (unreported: Unreported, reporting: Promise<void>): Promise<ProvisionOutcome> => {
  try {
    await reporting
    return unreported.onceReported
  } catch (error) {
    const outcome = failure(error, isRefusedForGood(error), MESSAGES.SUBMIT_PROVIDE_RAW_TX_ERROR)
    if (outcome.isFinal) {
      const { tx } = unreported.report
      await dropProvideReport(tx)
      // The failure alone would read as if nothing had been paid.
      return { ...outcome, message: `${outcome.message}\n${notAcceptedText(tx)}` }
    }
    const message = `${outcome.message}\n${unreported.onceReported.message ?? STILL_TO_REPORT}`
    return { message, isFinal: false, unreported }
  }
}

/** Tells the service of the same transaction again. Builds nothing. */
export const reportAgain = (unreported: Unreported, freshToken: FreshToken): Promise<ProvisionOutcome> =>
  endOfReport(
    unreported,
    freshToken().then(token => sendProvideReport(unreported.report, token)),
  )

const pay = ({ account, wallet, masterAddress, fee, terms }: Provision, txHandler: TxHandler) => {
  const { tokenId, amount } = terms
  const payments = [{ PaymentAddress: masterAddress, Amount: amount, Message: '' }]
  const txType = ACCOUNT_CONSTANT.TX_TYPE.PROVIDE
  const common = { account, wallet, fee, txType, txHandler, version: PrivacyVersion.ver2 }
  return tokenId === QIV_ID
    ? accountServices.createAndSendNativeToken({ ...common, qivPayments: payments })
    : accountServices.createAndSendPrivacyToken({ ...common, tokenPayments: payments, tokenID: tokenId })
}

/** The report goes out while the transaction is on its way; the outcome waits for both. */
const payAndReport = async (provision: Provision, signPublicKeyEncode: string, freshToken: FreshToken) => {
  let built: { report: ProvideReport; reporting: Promise<void> } | undefined
  let hasFailed = false
  let onceReported = SUCCESS
  const onBuilt: TxHandler = async ({ txId, rawTx }) => {
    const report = { ...provision.terms, signPublicKeyEncode, tx: txId, rawData: rawTx }
    if (!(await keepProvideReport(report))) throw new NotStoredError()
    const reporting = freshToken().then(token => (hasFailed ? undefined : sendProvideReport(report, token)))
    // Its failure is looked at when the send has ended.
    reporting.catch(() => undefined)
    built = { report, reporting }
    return true
  }
  const { paymentAddress, tokenId, amount } = provision.terms
  try {
    await payOnce(['provide', paymentAddress, tokenId, provision.masterAddress, amount], async () => {
      await pay(provision, onBuilt)
      // Whoever is killed during the report has seen only a spinner, and would pay again.
      await built?.reporting.catch(() => undefined)
    })
  } catch (error) {
    if (!isMaybeSent(error)) {
      hasFailed = true
      if (built) await dropProvideReport(built.report.tx)
      return failure(error, false)
    }
    onceReported = failure(error, true)
  }
  return built ? endOfReport({ report: built.report, onceReported }, built.reporting) : onceReported
}

/** The same provision from an earlier visit. The service can't warn of it: it hasn't heard of it. */
const leftBehind = async ({ paymentAddress, tokenId, amount }: Provision['terms']) =>
  (await leftProvideReports().catch(() => [])).find(
    left => left.paymentAddress === paymentAddress && left.tokenId === tokenId && left.amount === amount,
  )

/** Pays the pool and reports the payment. Never rejects. */
export const sendProvision = async (provision: Provision, freshToken: FreshToken): Promise<ProvisionOutcome> => {
  const { account, wallet, terms } = provision
  const report = await leftBehind(terms)
  if (report) return reportAgain({ report, onceReported: { message: PREVIOUS_PENDING, isFinal: true } }, freshToken)

  if (await checkPreviousProvision(terms).catch(() => false)) return { message: PREVIOUS_PENDING, isFinal: false }

  // Not the store's copy, which after a switch is still the previous account's: that key could sign no withdrawal.
  const signPublicKeyEncode = await accountServices.getSignPublicKeyEncode({ account, wallet }).catch(() => '')
  if (!signPublicKeyEncode) return { message: NO_SIGNING_KEY, isFinal: false }

  return payAndReport(provision, signPublicKeyEncode, freshToken)
}
