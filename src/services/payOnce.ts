import { isMaybeSent, MaybeSentError } from 'chain-sdk'
import { alert } from '@/platform/alert'
import { sha256Hex } from '@/platform/hash'
import { keyValueStore } from '@/platform/keyValueStore'
import { createKeyQueue } from './keyQueue'

/** What makes two payments the same one: its kind, the paying account, coin, receiver and amount. */
export type Payment = readonly (string | number | undefined)[]

/** When each payment of unknown end was begun, by its digest: the store tells nobody who was paid what. */
type Doubts = Record<string, number>

const KEY = '$payments-in-doubt'
export { KEY as PAYMENTS_IN_DOUBT_KEY }
/** The chain takes a transaction for five minutes after it was built; only then is the history the last word. */
export const UNDECIDED_FOR = 6 * 60_000
const REMEMBERED_FOR = 24 * 60 * 60_000

const { inOrder } = createKeyQueue()
const underWay = new Set<string>()

const textOf = (payment: Payment) => JSON.stringify(payment.map(part => String(part ?? '')))

const readDoubts = async (): Promise<Doubts> => {
  const stored = await keyValueStore.getItem(KEY)
  try {
    const entries = Object.entries(JSON.parse(stored ?? '{}') as Doubts)
    return Object.fromEntries(entries.filter(([, since]) => Date.now() - since < REMEMBERED_FOR))
  } catch {
    return {}
  }
}

const setDoubt = (digests: string[], since: number | undefined) => {
  const marks = Object.fromEntries(digests.map(digest => [digest, since]))
  return inOrder(KEY, async () => keyValueStore.setItem(KEY, JSON.stringify({ ...(await readDoubts()), ...marks })))
}

const wantsItAgain = () =>
  new Promise<boolean>(answer =>
    alert(
      'Send this again?',
      'The same payment may have gone through earlier. Send it again only if you have checked your history.',
      [
        { text: 'Cancel', style: 'cancel', onPress: () => answer(false) },
        { text: 'Send again', style: 'destructive', onPress: () => answer(true) },
      ],
      { onDismiss: () => answer(false) },
    ),
  )

/**
 * Runs `send`, the one call that hands a payment to the chain, unless the same payment is under way or in doubt: its
 * answer was lost, or the app was killed over it. Then nothing is sent, and the failure is "may have been sent" once
 * more, without an id. Once the chain has decided, the user can insist.
 *
 * Where either of two amounts can be typed and the other follows a price, a second try repeats only the typed one.
 * Such a payment has `otherNames`, and is the same as one that shares any name with it.
 */
export const payOnce = async <Result>(
  payment: Payment,
  send: () => Promise<Result>,
  otherNames: Payment[] = [],
): Promise<Result> => {
  const texts = [payment, ...otherNames].map(textOf)
  if (texts.some(text => underWay.has(text))) throw new MaybeSentError('')
  for (const text of texts) underWay.add(text)
  try {
    const digests = await Promise.all(texts.map(text => sha256Hex(text)))
    const doubts = await inOrder(KEY, readDoubts)
    const begun = digests.flatMap(digest => doubts[digest] ?? [])
    if (begun.length && (Date.now() - Math.max(...begun) < UNDECIDED_FOR || !(await wantsItAgain())))
      throw new MaybeSentError('')

    await setDoubt(digests, Date.now())
    // A mark that can't be changed stays, and errs on the safe side.
    const mark = (time?: number) => setDoubt(digests, time).catch(() => undefined)
    try {
      const result = await send()
      await mark(undefined)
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
 * For a payment that another wallet signs. That one may never answer, and asks its user each time, so a repeat is not
 * held back. But while an earlier request has no known end it is asked about first; a no fails as "may have been sent".
 */
export const askBeforeRepeat = async <Result>(
  payment: Payment,
  send: () => Promise<Result>,
  isUnsent: (error: unknown) => boolean,
): Promise<Result> => {
  const digest = await sha256Hex(textOf(payment))
  const earlier = (await inOrder(KEY, readDoubts))[digest]
  if (earlier && !(await wantsItAgain())) throw new MaybeSentError('')

  // With a full store the payment goes unmarked: the other wallet still asks its user.
  const mark = (time?: number) => setDoubt([digest], time).catch(() => undefined)
  await mark(Date.now())
  try {
    const result = await send()
    await mark(undefined)
    return result
  } catch (error) {
    if (isUnsent(error)) await mark(earlier)
    throw error
  }
}
