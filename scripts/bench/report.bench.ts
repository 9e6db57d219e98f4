/*
 * Times the export of the balance report over a weak line, for an account that follows 10 coins
 * and for one that follows 100. Each account is first filled on the chain through a second device
 * that holds the same phrase, then imported into a page of its own, where the export is pressed.
 * The larger account decides the result and the smaller one is the yardstick.
 */
import type { Page } from 'playwright-core'
import { ACCOUNT_CONSTANT, QIVIDSTR } from 'chain-sdk'
import { ownerless } from 'chain-sdk/protocol'
import type { Devnet } from 'devnet'
import { COINS, CurrencyType, tokenIDFor } from 'devnet/src/seed/coins'
import { openAssets } from '../../journeys/assets'
import { otherDevice } from '../../journeys/history'
import { importFirstKey } from '../../journeys/keys'
import { openByPush } from '../../journeys/push'
import { startJourney } from '../../journeys/wallet'
import { bundle } from '../lib/bundle'
import { weakenLine } from './line'
import { milliseconds, type Row } from './row'

const FEW = 10
const MANY = 100
/**
 * In milliseconds. With three requests for each of 100 coins and 150 ms for each request, asking
 * one after another would take at least 45 s, so the limit can be met only when requests overlap.
 */
const LIMIT = 12_000

/**
 * The keys are the numbers of followed coins, which lets the type of measure's parameter admit
 * just these two.
 */
const PHRASES = {
  [FEW]: 'abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon about',
  [MANY]: 'legal winner thank year wave sausage worth useful legal winner thank yellow',
}

/** Gives an account coins and lets it pay with each. When its phrase is imported it follows them, beside the usual ones. */
const giveCoins = async (network: Devnet, phrase: string, followed: number) => {
  const { chain } = network
  const account = (await otherDevice(network, phrase)).getAccountByName('Anon')!
  const address = account.PaymentAddress
  const tokenPayments = [{ PaymentAddress: ownerless('bench'), Amount: 1e9, Message: '' }]
  chain.give(address, QIVIDSTR, 1e12)
  // Counting starts at the number of seed coins that are followed anyway, so the total comes to
  // the number asked for. With 4 such seeds, 10 would add 6.
  for (let coin = COINS.filter(seed => seed.followed).length; coin < followed; coin++) {
    const tokenID = tokenIDFor(CurrencyType.none, `bench ${coin}`)
    chain.deposit({ address, tokenID, amount: 5e9, name: `Coin ${coin}`, symbol: `C${coin}` })
    // Puts the deposit into a block before the account spends from it.
    chain.mine()
    await account.createAndSendPrivacyToken({
      transfer: { tokenID, tokenPayments, fee: ACCOUNT_CONSTANT.MAX_FEE_PER_TX },
    })
  }
  // Takes in the payment of the last round; those before it were mined by the round that followed.
  chain.mine()
}

/** From the press to the file. */
const reportTime = async (network: Devnet, page: Page) => {
  await openByPush(network, page, 'ExportCSV')
  // The screen's own loading must be over before the line is slowed, or it would be timed with the
  // report.
  await page.waitForLoadState('networkidle')
  await weakenLine(page)
  const began = performance.now()
  // The wait for the download is set up before the click, so that a quick file is not missed.
  await Promise.all([page.waitForEvent('download'), page.getByRole('button', { name: 'Export' }).click()])
  return performance.now() - began
}

/** The report of balance changes asks three times for each coin that the account follows. */
export default async (): Promise<Row[]> => {
  const { network, open, stop } = await startJourney(process.env['WALLET_BUILD'] ?? (await bundle('web')))
  const measure = async (followed: keyof typeof PHRASES) => {
    await giveCoins(network, PHRASES[followed], followed)
    const page = await open()
    await importFirstKey(page, 'Bench', PHRASES[followed])
    await openAssets(page)
    const time = await reportTime(network, page)
    await page.close()
    return time
  }
  try {
    const few = await measure(FEW)
    const many = await measure(MANY)
    return [
      {
        what: `The report of ${MANY} followed coins on a weak line`,
        measured: milliseconds(many),
        yardstick: `of ${FEW} ${milliseconds(few)}`,
        wanted: `at most ${LIMIT / 1000} s`,
        good: many <= LIMIT,
      },
    ]
  } finally {
    await stop()
  }
}
