/*
 * Asks whether a wallet with several keychains and many accounts starts and opens a coin about as
 * fast as one with a single account. Two pages on the same network hold the small and the large
 * wallet, and both go through the same steps in turn. The start is compared on the normal line;
 * then payments are made and both lines are weakened for the second comparison. The rows judge the
 * large wallet by a multiple of the small one's time, not by a fixed limit.
 */
import type { Page } from 'playwright-core'
import { Wallet } from 'chain-sdk'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import type { Devnet } from 'devnet'
import { logIn } from 'devnet/src/testing/client'
import { QIV_ID } from '@/constants/tokenIds'
import { importFirstKey, importMasterKey, openKeychains, openMasterKeys } from '../../journeys/keys'
import { startJourney } from '../../journeys/wallet'
import { bundle } from '../lib/bundle'
import { openCoin } from './firstRows'
import { weakenLine } from './line'
import { median, milliseconds, type Row } from './row'
import { stopwatch } from './startTimes'

const RUNS = 7

const KEYCHAINS = {
  Alice: 'legal winner thank year wave sausage worth useful legal winner thank yellow',
  Bob: 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above',
  Carol: 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong',
}
/** Of all keychains together. */
const ACCOUNTS = 200
const ONE_ACCOUNT = 'abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon about'

/**
 * Imports the phrase into a storage in memory, apart from the pages, to get at its keys and
 * addresses.
 */
const accountsOf = async (phrase: string) =>
  (await new Wallet().import(phrase, 'key', 'elsewhere', new MemoryStorage())).MasterAccount

/** The API service keeps the account list of each phrase: importing the phrase brings the accounts. */
const keepAccounts = async (network: Devnet) => {
  // Has to run before the large page imports its phrases, since the import is what reads these
  // lists.
  const api = await logIn(network)
  const phrases = Object.values(KEYCHAINS)
  for (const [place, phrase] of phrases.entries()) {
    // Shares out the accounts without losing any to rounding: 200 / 3, 201 / 3 and 202 / 3 round
    // down to 66, 67 and 67, together 200.
    const count = Math.floor((ACCOUNTS + place) / phrases.length)
    const Accounts = Array.from({ length: count }, (_, AccountID) => ({ Name: `Account ${AccountID}`, AccountID }))
    await api.put('/api/hd-wallet/recovery', {
      Key: (await accountsOf(phrase)).getDeserializeInformation().PublicKeyCheckEncode,
      Accounts,
    })
  }
}

/** By the page's own clock: from outside, the tab bar is looked for only every tenth of a second. */
const startTime = async (page: Page): Promise<number> => {
  // Returns as soon as the new document begins to load. The time itself is taken in the page, so
  // waiting here can't lengthen it.
  await page.reload({ waitUntil: 'commit' })
  const time = await page.evaluate<number>('window.drawn')
  // Lets the rest of the start finish, so that it doesn't slow the other page, whose turn is next.
  await page.waitForLoadState('networkidle')
  return time
}

/** A payment to open a coin for. */
const payFirstAccounts = async ({ chain }: Devnet) => {
  // The first account of each phrase is paid, so that the coin has a row in its history: opening
  // it waits for one.
  for (const phrase of [ONE_ACCOUNT, ...Object.values(KEYCHAINS)])
    chain.give((await accountsOf(phrase)).child[0]!.PaymentAddress, QIV_ID, 1e9)
  chain.mine()
}

/** By somebody who needs a moment to find the coin. */
const openCoinAtOnce = async (page: Page): Promise<number> => {
  await page.reload({ waitUntil: 'commit' })
  await page.getByRole('tab', { name: 'Wallet' }).click()
  await page.waitForTimeout(500)
  return openCoin(page, 'Privacy')
}

/** The median times of both. They take turns, so that a busy machine slows them alike. */
const compare = async (small: Page, large: Page, timeOf: (page: Page) => Promise<number>) => {
  const times: { small: number; large: number }[] = []
  // The two awaits in this object run one after the other, small before large, so the pages are
  // never timed at the same moment.
  for (let run = 0; run < RUNS; run++) times.push({ small: await timeOf(small), large: await timeOf(large) })
  return { yardstick: median(times.map(time => time.small)), measured: median(times.map(time => time.large)) }
}

export default async (): Promise<Row[]> => {
  await bundle('web')
  const { network, open, stop } = await startJourney()
  try {
    const small = await open()
    await importFirstKey(small, 'Small', ONE_ACCOUNT)
    await keepAccounts(network)
    const large = await open()
    const [first, ...others] = Object.entries(KEYCHAINS)
    await importFirstKey(large, ...first!)
    await openKeychains(large)
    await openMasterKeys(large, first![0])
    for (const [name, phrase] of others) await importMasterKey(large, name, phrase)

    // Such a script takes effect from the next load of the page, which is the reload in startTime.
    for (const page of [small, large]) await page.addInitScript(stopwatch('[role=tab]'))
    const start = await compare(small, large, startTime)

    await payFirstAccounts(network)
    // Done after the first comparison, whose times are meant for the normal line.
    await Promise.all([weakenLine(small), weakenLine(large)])
    for (const page of [small, large]) await openCoinAtOnce(page) // brings the screen's script
    const coin = await compare(small, large, openCoinAtOnce)

    const many = `${Object.keys(KEYCHAINS).length} keychains and ${ACCOUNTS} accounts`
    // With most at 1.5, a small wallet that needs 400 ms allows the large one 600 ms.
    const rowOf = (what: string, { measured, yardstick }: typeof start, most: number): Row => ({
      what: `${what} with ${many}`,
      measured: milliseconds(measured),
      yardstick: `one account ${milliseconds(yardstick)}`,
      wanted: `at most ${most} times`,
      good: measured <= most * yardstick,
    })
    return [rowOf('start to tab bar', start, 1.5), rowOf('on a weak line, open a coin right after the start', coin, 2)]
  } finally {
    await stop()
  }
}
