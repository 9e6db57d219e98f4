/*
 * Runs whole provisions and withdrawals through sendProvision, reportAgain and sendSignedRequest,
 * with the wallet's sends and the API's post replaced by fakes. The fakes read the shared script
 * when they are called and record what happened in payments and reports, so a test sets script
 * first, acts, then compares the records. Every test gets fresh records and an amount of its own,
 * and leftover reports are dropped after it. The last group puts the real post back and answers
 * beneath it, at the HTTP session.
 */
import { MaybeSentError, type TxHandler, type TxResult } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { answerRequests, type Answer } from '@/platform/testing/http'
import { apiServiceClient } from '@/services/apiServiceClient'
import { chunkedStorage } from '@/services/chunkedStorage'
import { sessionHttp, setTokenHeader } from '@/services/sessionHttp'
import { accountServices } from '@/services/wallet/accountServices'
import { withdrawProvision } from '../api/provideApi'
import { dropProvideReport, leftProvideReports } from './provideReports'
import { reportAgain, sendProvision, type Provision } from './provision'
import { sendSignedRequest } from './signedRequest'

const offline = new CustomError(ErrorCode.network_make_request_failed)
const refusal = (code: number) => new CustomError(code, { name: CustomError.TYPES.API_ERROR, message: 'No.' })
/**
 * Takes 20 ms, which leaves room for a send to fail before the token arrives, or after.
 */
const token = () => new Promise<string>(resolve => setTimeout(resolve, 20, 'token'))
const left = async () => (await leftProvideReports()).map(({ tx }) => tx)

/**
 * Counts up over the whole run and is never reset, because what payOnce holds back can outlast the
 * test that caused it.
 */
let amount = 0
let provision: Provision
/** What was on the disk when each transaction left. */
let payments: string[][]
/**
 * The transaction named in each report posted, including those the script then fails.
 */
let reports: unknown[]
/**
 * pending answers the check for an earlier provision, report makes the post of a report fail, and
 * afterBuilt runs once the txHandler is through, where a send can still fail.
 */
let script: { pending?: boolean; report?: Error; afterBuilt?: () => Promise<unknown> }

beforeEach(() => {
  // Another amount each time: a payment in doubt holds back its like.
  const terms = { paymentAddress: 'me', amount: ++amount, tokenId: QIV_ID, locked: false, termID: 1 }
  provision = { account: {}, wallet: null, masterAddress: 'pool', fee: 100, terms } as Provision
  payments = []
  reports = []
  script = {}
  jest.spyOn(accountServices, 'getSignPublicKeyEncode').mockResolvedValue('key')
  // Stands in for both kinds of send. It awaits the txHandler before it records anything, so a
  // handler that throws leaves payments empty, and each entry shows the reports on the disk at
  // that moment. Ids follow the number of payments: tx0, then tx1.
  const send = async ({ txHandler }: { txHandler?: TxHandler }) => {
    await txHandler?.({ txId: `tx${payments.length}`, rawTx: 'raw' })
    payments.push(await left())
    await script.afterBuilt?.()
    return {} as TxResult
  }
  jest.spyOn(accountServices, 'createAndSendNativeToken').mockImplementation(send)
  jest.spyOn(accountServices, 'createAndSendPrivacyToken').mockImplementation(send)
  jest.spyOn(apiServiceClient, 'post').mockImplementation(async (path, body) => {
    // Only the check for a pending provision has a path with this ending; any other post is
    // counted as a report.
    if (path.endsWith('pending')) return script.pending
    reports.push((body as { QuorlanTx: string }).QuorlanTx)
    if (script.report) throw script.report
    return true
  })
})
afterEach(async () => {
  jest.restoreAllMocks()
  await Promise.all((await left()).map(dropProvideReport))
})

test('a report is stored before the coins leave, and repeated without another payment', async () => {
  script.report = offline
  const failed = await sendProvision(provision, token)
  expect([failed.isFinal, await left()]).toEqual([false, ['tx0']])
  script.report = undefined
  expect(await reportAgain(failed.unreported!, token)).toEqual({ isFinal: true })
  // [['tx0']] proves two things: there was one payment, and its report was already on the disk
  // when it left. The service was told of tx0 twice, and the list is empty after the second time.
  expect([payments, reports, await left()]).toEqual([[['tx0']], ['tx0', 'tx0'], []])
})

test('the same provision on a screen opened anew reports the first one and pays nothing', async () => {
  // The token fails, so the first visit pays but posts nothing and its report stays. The second
  // call finds that report by address, coin and amount, and the single entry in reports is its
  // work.
  await sendProvision(provision, () => Promise.reject(offline))
  expect(await sendProvision(provision, token)).toEqual({ message: expect.stringMatching(/previous/), isFinal: true })
  expect([payments.length, reports]).toEqual([1, ['tx0']])
})

// Each change breaks one of the three fields that leftBehind compares; 0.5 can't equal a counter
// of whole numbers. The second provision is paid as tx1 and reported, while tx0 stays for its own
// retry.
test.each([{ paymentAddress: 'you' }, { tokenId: 'usd' }, { amount: 0.5 }])(
  'a provision with %j is another than the one left behind, and is paid',
  async change => {
    await sendProvision(provision, () => Promise.reject(offline))
    const other = { ...provision, terms: { ...provision.terms, ...change } }
    expect([await sendProvision(other, token), payments.length, await left()]).toEqual([{ isFinal: true }, 2, ['tx0']])
  },
)

/**
 * The delay counts from the end of the txHandler, when the 20 ms token is already on its way. With
 * 0 the send fails first and hasFailed stops the report; with 100 the report has gone out before
 * the failure.
 */
const failing = (error: Error, after = 0) => ({
  afterBuilt: () => new Promise((_, reject) => setTimeout(reject, after, error)),
})

// The last three columns are isFinal, the payments built and the reports posted. The list ends
// empty in every row, each for its own reason: nothing was built, the failed send dropped its
// report, the service took it, or endOfReport dropped it after the refusal.
test.each([
  ['an earlier one is pending', { pending: true }, /previous provision/, false, 0, 0],
  ['the send fails before the token', failing(new Error('No')), /^No$/, false, 1, 0],
  ['the send fails after the report', failing(new Error('No'), 100), /^No$/, false, 1, 1],
  ['the send gets no answer', failing(new MaybeSentError('tx0')), /may have been sent/, true, 1, 1],
  ['the report is refused for good', { report: refusal(-80003) }, /80003[^]*support.* tx0/, true, 1, 1],
])('no success when %s', async (_, scripted, message, isFinal, built, reported) => {
  script = scripted
  expect(await sendProvision(provision, token)).toEqual({ message: expect.stringMatching(message), isFinal })
  // Waits for one more token's time, so that a report wrongly sent after the outcome would still
  // be counted.
  await token()
  expect([payments.length, reports.length, await left()]).toEqual([built, reported, []])
})

test('a provision that may have been sent is not paid again, even once its report is in', async () => {
  script = failing(new MaybeSentError('tx0'))
  await sendProvision(provision, token)
  script = {}
  // The report was taken, so leftBehind finds nothing here. What holds back the second payment is
  // payOnce, which still has the first one in doubt.
  expect([(await sendProvision(provision, token)).message, payments.length]).toEqual([
    expect.stringMatching(/may have been sent/),
    1,
  ])
})

test('a provision whose report never ends is not paid again, once the home has reported it', async () => {
  // This token never comes, so the first call stays inside payOnce for good and can't be awaited.
  // The loop waits until its payment is recorded, and dropping tx0 then plays the part of the
  // home.
  void sendProvision(provision, () => new Promise(() => {}))
  while (!payments.length) await token()
  await token()
  await dropProvideReport('tx0')
  expect([(await sendProvision(provision, token)).message, payments.length]).toEqual([
    expect.stringMatching(/may have been sent/),
    1,
  ])
})

test('nothing is paid when the report can’t be stored, and the same provision goes through once it can', async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  // Only one write fails. The second call must get through with the same terms, so the failed
  // attempt may not leave them blocked; its transaction is tx0 again because no payment was
  // recorded.
  jest.spyOn(chunkedStorage, 'setItem').mockRejectedValueOnce(new Error('The disk is full.'))
  expect([await sendProvision(provision, token), payments]).toEqual([
    { message: expect.stringMatching(/^Nothing was sent/), isFinal: false },
    [],
  ])
  expect([await sendProvision(provision, token), reports]).toEqual([{ isFinal: true }, ['tx0']])
})

test('nothing is paid without the signing key of the paying account', async () => {
  jest.mocked(accountServices.getSignPublicKeyEncode).mockResolvedValue('')
  expect([(await sendProvision(provision, token)).message, payments]).toEqual([expect.stringMatching(/key/), []])
})

// A numbered refusal means that nothing was carried out, so the second call posts again: two
// posts. Without an answer the request may have been carried out, so the second call is held back
// before post: one.
test.each([
  ['was refused can be made again', refusal(-80003), false, 2],
  ['got no answer is not made again', offline, true, 1],
])('a withdrawal that %s', async (_, error, isFinal, posts) => {
  jest.spyOn(accountServices, 'signPoolWithdraw').mockResolvedValue('signature')
  const post = jest.fn().mockRejectedValue(error)
  const withdraw = () => sendSignedRequest(token, { ...provision, amount, subject: ['withdraw', 'me', QIV_ID], post })
  await withdraw()
  expect([(await withdraw()).isFinal, post.mock.calls.length]).toEqual([isFinal, posts])
})

test.each<[string, Answer]>([
  ['no result', { data: {} }],
  ['the result false', { data: { Result: false } }],
  ['a gateway’s error', { status: 502, data: { Error: { Message: 'Bad gateway' } } }],
])('a withdrawal answered with %s is no success, and is not made again', async (_, answer) => {
  // Removes the fake of beforeEach, so that the answers pass through the real client and its
  // reading of Result and Error.
  jest.mocked(apiServiceClient.post).mockRestore()
  jest.spyOn(accountServices, 'signPoolWithdraw').mockResolvedValue('signature')
  const service = jest.fn(() => answer)
  setTokenHeader('token')
  answerRequests(sessionHttp, service)
  const post = (signature: string, code: string) => withdrawProvision('me', signature, amount, QIV_ID, code)
  const withdraw = () => sendSignedRequest(token, { ...provision, amount, subject: ['withdraw', 'me', QIV_ID], post })
  const inDoubt = { message: expect.stringMatching(/may have been sent/), isFinal: true }
  // The elements are evaluated in order, so the count is read after both calls; 1 shows that the
  // second never reached the service.
  expect([await withdraw(), await withdraw(), service.mock.calls.length]).toEqual([inDoubt, inDoubt, 1])
})
