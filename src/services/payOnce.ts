import { isMaybeSent, MaybeSentError, TX_VALIDITY } from 'chain-sdk'
import { TYPES } from '@/errors/codeString'
import { alert } from '@/platform/alert'
import { currentAppState, onAppStateChange } from '@/platform/appState'
import { sha256Hex } from '@/platform/hash'
import { keyValueStore } from '@/platform/keyValueStore'
import { inBackground } from '@/utils/async/inBackground'
import { sleep } from '@/utils/async/wait'
import { createKeyQueue } from './keyQueue'
import { holdRestart } from './restartHold'

/** What makes two payments the same one: its kind, the paying account, coin, receiver and amount. */
export type Payment = readonly (string | number | undefined)[]

/**
 * When each payment of unknown end was begun, by its digest: the store tells nobody who was paid what. The time is
 * negative once the payment has ended well, and only the user may not know.
 */
type Doubts = Record<string, number>

const KEY = '$payments-in-doubt'
export { KEY as PAYMENTS_IN_DOUBT_KEY }
/** Only when the chain takes the transaction no more is the history the last word; a minute on top for the clocks. */
export const UNDECIDED_FOR = (TX_VALIDITY + 60) * 1000
/** Longer than a clock is ever wrong: once forgotten, the payment could be made again without a question. */
const REMEMBERED_FOR = 365 * 24 * 60 * 60_000

/** Unlike other failures it is shown alone: trying again won't help. */
export class NotStoredError extends Error {
  override name = TYPES.KNOWN_ERROR

  constructor(outcome = 'Nothing was sent') {
    super(`${outcome}, because this device could not save the record of it. Please free some space.`)
  }
}

const { inOrder } = createKeyQueue()
const underWay = new Set<string>()

const textOf = (payment: Payment) => JSON.stringify(payment.map(part => String(part ?? '')))

const readDoubts = async (): Promise<Doubts> => {
  const stored = await keyValueStore.getItem(KEY)
  try {
    const entries = Object.entries(JSON.parse(stored ?? '{}') as Doubts)
    return Object.fromEntries(entries.filter(([, since]) => Date.now() - Math.abs(since) < REMEMBERED_FOR))
  } catch {
    return {}
  }
}

const setDoubt = (digests: string[], since: number | undefined) => {
  const marks = Object.fromEntries(digests.map(digest => [digest, since]))
  return inOrder(KEY, async () => keyValueStore.setItem(KEY, JSON.stringify({ ...(await readDoubts()), ...marks })))
}

/** A press that pays, until its outcome is on screen. `root` tells under which root of the app it was made. */
interface Press {
  root: number
}

let root = 0
const presses: Press[] = []
/**
 * Payments that ended well, by digest, while their press has yet to show it. Their marks stand for the next start: the
 * app may be killed before the user knows. In this run they are no doubts.
 */
const untold = new Map<string, Press>()

/** The screen of a press went with its root. Nobody will see the outcome there, so the mark stays, as after a kill. */
const noteUntold = (press: Press, digests: string[]) => {
  if (press.root === root) for (const digest of digests) untold.set(digest, press)
}

/** For the root's end: Android takes it away with a change of text size, and makes a new one while this run goes on. */
export const leaveRoot = () => {
  root += 1
  untold.clear()
}

const inFront = () =>
  new Promise<void>(resolve => {
    if (currentAppState() !== 'background') return resolve()
    const stop = onAppStateChange(state => {
      if (state === 'background') return
      stop()
      resolve()
    })
  })

/** Android tells a root that goes only some 50 ms after the user is back, who has seen nothing there by then. */
const SEEN_AFTER = 1000

/** Until the app has stayed in front for long enough to be read. */
const seenInFront = () =>
  new Promise<void>(resolve => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const begin = () => {
      clearTimeout(timer)
      if (currentAppState() !== 'background') timer = setTimeout(end, SEEN_AFTER)
    }
    const stop = onAppStateChange(begin)
    const end = () => {
      stop()
      resolve()
    }
    begin()
  })

/** For a press whose outcome is on screen: its marks go once the user has seen that. */
const endPress = async (press: Press) => {
  await (globalThis.pressesAtOnce ? inFront() : seenInFront())
  const digests = [...untold.keys()].filter(digest => untold.get(digest) === press)
  if (!digests.length) return
  await setDoubt(digests, undefined)
  for (const digest of digests) untold.delete(digest)
}

/** Told by `usePayGuard`, which calls the result when the press's work has ended. */
export const beginPress = () => {
  const press: Press = { root }
  presses.push(press)
  return () => {
    presses.splice(presses.indexOf(press), 1)
    inBackground(endPress(press))
  }
}

/** When each of these payments was begun, unless its end is known. */
const doubtsAmong = async (digests: string[]) => {
  const doubts = await inOrder(KEY, readDoubts)
  return digests.flatMap(digest => (untold.has(digest) ? [] : (doubts[digest] ?? [])))
}

const markBegun = (digests: string[]) => {
  for (const digest of digests) untold.delete(digest)
  return setDoubt(digests, Date.now())
}

const CHECK_HISTORY =
  'The same payment may have gone through earlier. Send it again only if you have checked your history.'
const WAS_SENT = 'You have sent this already. Send it again only if you want it twice.'

/** A double tap is over by then. Its second tap must not meet "Send again", which may lie just where the button does. */
const ASK_AFTER = 500

const wantsItAgain = async (advice = CHECK_HISTORY) => {
  await sleep(ASK_AFTER)
  // Android loses a question that is asked in the background, and the press would wait for its answer for ever.
  await inFront()
  return new Promise<boolean>(answer =>
    alert(
      'Send this again?',
      advice,
      [
        { text: 'Cancel', style: 'cancel', onPress: () => answer(false) },
        { text: 'Send again', style: 'destructive', onPress: () => answer(true) },
      ],
      { onDismiss: () => answer(false) },
    ),
  )
}

/** The user was asked, and said no. */
const notRepeated = (outcome = 'Nothing was sent') =>
  new MaybeSentError('', `${outcome} now. The earlier payment may have gone through: please check your history.`)

/** For a payment that the chain may still take, so that not even the user can know whether to repeat it. */
const notYet = (begun: number, outcome = 'Nothing was sent') => {
  const minutes = Math.ceil((begun + UNDECIDED_FOR - Date.now()) / 60_000)
  const wait = minutes === 1 ? 'a minute' : `${minutes} minutes`
  return new MaybeSentError(
    '',
    `${outcome} now: the same payment may have been sent earlier. If your history doesn’t show it in ${wait}, you can send it again.`,
  )
}

const pay = async <Result>(
  press: Press | undefined,
  payments: Payment[],
  send: () => Promise<Result>,
  { unsent, advice, isClaim }: { unsent?: string; advice?: string; isClaim?: boolean } = {},
) => {
  const texts = payments.map(textOf)
  if (texts.some(text => underWay.has(text))) throw notYet(Date.now(), unsent)
  for (const text of texts) underWay.add(text)
  try {
    const digests = await Promise.all(texts.map(text => sha256Hex(text)))
    const begun = await doubtsAmong(digests)
    // After the clock was set back, an earlier payment lies in the future, and mustn't bar this one until then. One that
    // ended well is decided, and is never among these: its negative time lies far from now.
    const undecided = begun.filter(since => Math.abs(Date.now() - since) < UNDECIDED_FOR)
    if (undecided.length) throw notYet(Math.max(...undecided), unsent)
    const wasSent = begun.every(since => since < 0)
    if (begun.length && !isClaim && !(await wantsItAgain(wasSent ? WAS_SENT : advice))) throw notRepeated(unsent)

    const endedWell = [...untold].filter(([digest]) => digests.includes(digest))
    await markBegun(digests).catch(() => {
      for (const [digest, earlier] of endedWell) noteUntold(earlier, [digest]) // which is still no doubt
      throw new NotStoredError(unsent)
    })
    // A mark that can't be changed stays, and errs on the safe side.
    const mark = (time?: number) => setDoubt(digests, time).catch(() => undefined)
    try {
      const result = await send()
      const isUntold = press && presses.includes(press)
      if (isUntold) noteUntold(press, digests)
      await mark(isUntold ? -Date.now() : undefined)
      return result
    } catch (error) {
      await mark(isMaybeSent(error) ? Date.now() : undefined)
      throw error
    }
  } finally {
    for (const text of texts) underWay.delete(text)
  }
}

/**
 * Runs `send`, the one call that hands a payment to the chain, unless the same payment is under way or in doubt: its
 * answer was lost, or the app was killed over it or before its outcome was on screen. Then nothing is sent, and the
 * failure is "may have been sent" once more, without an id. Once the chain has decided, the user can insist; at once where
 * the payment is known to have ended well.
 *
 * Where either of two amounts can be typed and the other follows a price, a second try repeats only the typed one.
 * Such a payment has `otherNames`, and is the same as one that shares any name with it.
 *
 * `advice` is for what no history lists: it tells whoever is about to insist where to look first.
 */
export const payOnce = <Result>(
  payment: Payment,
  send: () => Promise<Result>,
  otherNames: Payment[] = [],
  advice?: string,
) =>
  // The newest press: an older one may still be busy with a report.
  holdRestart(() => pay(presses.at(-1), [payment, ...otherNames], send, { advice }))

/** Others may have been. */
const PART_UNSENT = 'This transaction was not sent'

/**
 * As `payOnce`, for a payment whose end something else tells the next start: a stored record, or the mark of the whole
 * that it is a part of. Its own mark goes at once, or a long run that was killed would leave a question for each part.
 */
export const payPart = <Result>(payment: Payment, send: () => Promise<Result>) =>
  holdRestart(() => pay(undefined, [payment], send, { unsent: PART_UNSENT }))

/**
 * As `payPart`, for a claim of all that has come since the last one. Once the chain has decided about one in doubt, the
 * next is no repeat, and nobody is asked.
 */
export const claimOnce = <Result>(payment: Payment, send: () => Promise<Result>) =>
  holdRestart(() => pay(undefined, [payment], send, { unsent: PART_UNSENT, isClaim: true }))

/**
 * For a payment that another wallet signs. That one may never answer, and asks its user each time, so a repeat is not
 * held back. But while an earlier request has no known end it is asked about first; a no fails as "may have been sent".
 */
export const askBeforeRepeat = async <Result>(
  payment: Payment,
  send: () => Promise<Result>,
  isUnsent: (error: unknown) => boolean,
): Promise<Result> => {
  const digest = await sha256Hex(textOf(payment))
  const [earlier] = await doubtsAmong([digest])
  if (earlier && !(await wantsItAgain())) throw notRepeated()

  const press: Press = { root }
  // With a full store the payment goes unmarked: the other wallet still asks its user.
  await markBegun([digest]).catch(() => undefined)
  try {
    const result = await send()
    // The answer may come while the user is still in the other wallet.
    noteUntold(press, [digest])
    inBackground(endPress(press))
    return result
  } catch (error) {
    if (isUnsent(error)) await setDoubt([digest], earlier).catch(() => undefined)
    throw error
  }
}
