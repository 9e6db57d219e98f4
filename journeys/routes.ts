import { readdirSync, readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { QIVIDSTR } from 'chain-sdk'
import type { Devnet } from 'devnet'
import { otherDevice } from './history'
import { importFirstKey } from './keys'

const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

const found = (text: string, pattern: RegExp): string[] => [...text.matchAll(pattern)].map(match => match[1]!)

// Read as text, since the screens load only inside the app.
const table = readFileSync('src/navigation/screens.ts', 'utf8').split('export const firstRunScreens')[0]!

/** Every route of the main stack, but for the passcode lock. */
export const routes = found(table, /^ {2}(\w+): \w+\(/gm).filter(route => route !== 'AddPin')

/** Every name that some screen declares or reads as a parameter. */
export const parameterNames = (): string[] => {
  const names = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter(file => /(?<!\.test)\.tsx?$/.test(file))
    .map(file => readFileSync(`src/${file}`, 'utf8'))
    .flatMap(source => [
      ...found(source, /useParam\([^,]+, '(\w+)'/g),
      ...found(source, /interface \w*(?:Params|Order) \{(.*?)^\}/gms).flatMap(body => found(body, /\b([a-z]\w*)\??:/g)),
    ])
  return [...new Set(names)]
}

/** From the first screen to the tab bar of a wallet that has QIV and a ticket, so that its screens could pay. */
export const enterFunded = async (page: Page, network: Devnet): Promise<string> => {
  const { PaymentAddress } = (await otherDevice(network, PHRASE)).getAccountByName('Anon')!.texts
  network.controls.give(PaymentAddress, QIVIDSTR, 5_000_000_000_000)
  network.controls.giveTicket(PaymentAddress)
  network.chain.mine()
  await importFirstKey(page, 'Alice', PHRASE)
  return PaymentAddress
}
