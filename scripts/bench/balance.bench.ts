import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk'
import type { Devnet } from 'devnet'
import { otherDevice } from '../../journeys/history'
import { createFirstKey } from '../../journeys/keys'
import { startJourney } from '../../journeys/wallet'
import { bundle } from '../lib/bundle'
import { weakenLine } from './line'
import { median, milliseconds, type Row } from './row'

const COINS = 10_000
const RUNS = 5
const QIV = 1e9

/** Years of use: each coin is spent again, a hundred at a time, and the balance stays what it was. */
const comeAndGo = ({ chain }: Devnet, address: string) => {
  for (let coin = 1; coin <= COINS; coin++) {
    chain.give(address, QIVIDSTR, QIV)
    if (coin % 100) continue
    chain.mine()
    chain.burnFrom(address, QIVIDSTR, 100 * QIV)
  }
  chain.mine()
}

/** From the start until the Wallet tab shows the balance, which no earlier start has seen. */
const balanceTime = async (page: Page, balance: string): Promise<number> => {
  await page.reload({ waitUntil: 'commit' })
  await page.getByRole('tab', { name: 'Wallet' }).click()
  const time = await page.waitForFunction(
    text =>
      [...document.querySelectorAll('[data-testid=coin-list] *')].some(({ textContent }) => textContent === text) &&
      performance.now(),
    balance,
  )
  return Number(await time.jsonValue())
}

/** The whole wallet on a weak mobile line, with an account that has received and spent very many coins. */
export default async (): Promise<Row[]> => {
  await bundle('web')
  const { network, open, stop } = await startJourney()
  try {
    const page = await open()
    const account = (await otherDevice(network, await createFirstKey(page, 'Bench'))).getAccountByName('Anon')!
    let balance = 0
    const nextTime = () => {
      network.chain.give(account.PaymentAddress, QIVIDSTR, QIV)
      network.chain.mine()
      return balanceTime(page, `${++balance} QIV`)
    }
    const times = async () => {
      const all: number[] = []
      for (let run = 0; run < RUNS; run++) all.push(await nextTime())
      return median(all)
    }
    await nextTime() // fetches the tab's script
    await weakenLine(page)
    const few = await times()
    comeAndGo(network, account.PaymentAddress)
    const many = await times()
    return [
      {
        what: `start to the balance on a weak line, ${COINS} coins received and spent`,
        measured: milliseconds(many),
        yardstick: `a few coins ${milliseconds(few)}`,
        wanted: 'at most 5 s',
        good: many <= 5000,
      },
    ]
  } finally {
    await stop()
  }
}
