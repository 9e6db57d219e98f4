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

const readDoubts = async (): Promise<Doubts> => {
  const stored = await keyValueStore.getItem(KEY)
  try {
    const entries = Object.entries(JSON.parse(stored ?? '{}') as Doubts)
    return Object.fromEntries(entries.filter(([, since]) => Date.now() - since < REMEMBERED_FOR))
  } catch {
    return {}
  }
}

const setDoubt = (digest: string, since: number | undefined) =>
  inOrder(KEY, async () => keyValueStore.setItem(KEY, JSON.stringify({ ...(await readDoubts()), [digest]: since })))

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
 */
export const payOnce = async <Result>(payment: Payment, send: () => Promise<Result>): Promise<Result> => {
  const text = JSON.stringify(payment.map(part => String(part ?? '')))
  if (underWay.has(text)) throw new MaybeSentError('')
  underWay.add(text)
  try {
    const digest = await sha256Hex(text)
    const since = (await inOrder(KEY, readDoubts))[digest]
    if (since !== undefined && (Date.now() - since < UNDECIDED_FOR || !(await wantsItAgain())))
      throw new MaybeSentError('')

    await setDoubt(digest, Date.now())
    // A mark that can't be changed stays, and errs on the safe side.
    const mark = (time?: number) => setDoubt(digest, time).catch(() => undefined)
    try {
      const result = await send()
      await mark(undefined)
      return result
    } catch (error) {
      await mark(isMaybeSent(error) ? Date.now() : undefined)
      throw error
    }
  } finally {
    underWay.delete(text)
  }
}
