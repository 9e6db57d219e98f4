import type { Page } from 'playwright-core'
import { Wallet } from 'chain-sdk'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import type { Devnet } from 'devnet'
import { logIn } from 'devnet/src/testing/client'
import { importFirstKey, importMasterKey, openKeychains, openMasterKeys } from '../../journeys/keys'
import { startJourney } from '../../journeys/wallet'
import { bundle } from '../lib/bundle'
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

/** The API service keeps the account list of each phrase: importing the phrase brings the accounts. */
const keepAccounts = async (network: Devnet) => {
  const api = await logIn(network)
  const phrases = Object.values(KEYCHAINS)
  for (const [place, phrase] of phrases.entries()) {
    const { MasterAccount } = await new Wallet().import(phrase, 'key', 'elsewhere', new MemoryStorage())
    const count = Math.floor((ACCOUNTS + place) / phrases.length)
    const Accounts = Array.from({ length: count }, (_, AccountID) => ({ Name: `Account ${AccountID}`, AccountID }))
    await api.put('/api/hd-wallet/recovery', {
      Key: MasterAccount.getDeserializeInformation().PublicKeyCheckEncode,
      Accounts,
    })
  }
}

/** By the page's own clock: from outside, the tab bar is looked for only every tenth of a second. */
const startTime = async (page: Page): Promise<number> => {
  await page.reload({ waitUntil: 'commit' })
  const time = await page.evaluate<number>('window.drawn')
  await page.waitForLoadState('networkidle')
  return time
}

export default async (): Promise<Row[]> => {
  await bundle('web')
  const { network, open, stop } = await startJourney()
  try {
    const small = await open()
    await importFirstKey(
      small,
      'Small',
      'abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon about',
    )
    await keepAccounts(network)
    const large = await open()
    const [first, ...others] = Object.entries(KEYCHAINS)
    await importFirstKey(large, ...first!)
    await openKeychains(large)
    await openMasterKeys(large, first![0])
    for (const [name, phrase] of others) await importMasterKey(large, name, phrase)

    for (const page of [small, large]) await page.addInitScript(stopwatch('[role=tab]'))
    const times: { small: number; large: number }[] = []
    for (let run = 0; run < RUNS; run++) times.push({ small: await startTime(small), large: await startTime(large) })
    const yardstick = median(times.map(time => time.small))
    const measured = median(times.map(time => time.large))
    return [
      {
        what: `start to tab bar with ${Object.keys(KEYCHAINS).length} keychains and ${ACCOUNTS} accounts`,
        measured: milliseconds(measured),
        yardstick: `one account ${milliseconds(yardstick)}`,
        wanted: 'at most 1.5 times',
        good: measured <= 1.5 * yardstick,
      },
    ]
  } finally {
    await stop()
  }
}
