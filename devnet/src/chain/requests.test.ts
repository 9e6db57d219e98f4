/*
 * Tests how the chain answers requests out of its journal, using a small shop and the staking
 * service as request tables. Each test hands in payments through spenders, then reopens the chain
 * on the same journal or mines by hand, and compares balances. The tests share one `chain` and one
 * directory, so `open` must run before a customer is made. A spender made before a reopening is
 * known afterwards only by its address and the ids it got.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { MetadataType, ownerless, QIVIDSTR, STAKE_AMOUNT, STAKING_ADDRESS } from 'chain-sdk/protocol'
import { createSpender } from '../testing/spender'
import { createStakes } from '../validators/stakes'
import { createChain } from './createChain'
import { mustPay, refuse, type RequestTable } from './requests'
import type { NodeChain } from './types'

const SHOP = ownerless('test shop')
const [GOLD, SILVER] = ['a'.repeat(64), 'b'.repeat(64)] as const
const BUY = 9000

/** Sells two sets of two coins, for 50 QIV units each. */
const shop = (): RequestTable => {
  // Lives in the closure, so every call of `shop` starts again at 2 and reading the journal counts
  // it down anew.
  let left = 2
  return {
    [BUY]: {
      address: SHOP,
      // Runs at hand-in and again in the block. While blocks are held back `left` stays 2, so a
      // third buyer passes here first and is refused only in the block.
      check: request => {
        mustPay(request, [[QIVIDSTR, 50n]])
        if (!left) refuse('Sold out.')
      },
      effect: (request, block) => {
        left -= 1
        block.pay(
          request.from,
          new Map([
            [GOLD, 3n],
            [SILVER, 4n],
          ]),
        )
      },
    },
  }
}

const directory = mkdtempSync(join(tmpdir(), 'requests-'))
const journal = join(directory, 'chain.jsonl')
let chain: NodeChain

/**
 * The default is built anew on each call, because reading the journal fills the services: a reused
 * shop would count its old sales twice.
 */
const open = (requests: RequestTable = { ...shop(), ...createStakes().requests }) => {
  // The old chain lets go of the journal before the next one opens it; on the first call there is
  // none.
  chain?.close()
  chain = createChain({ directory, blockTime: 0, requests })
  chain.seed([
    {
      name: 'stock',
      address: SHOP,
      coins: new Map([
        [GOLD, 100n],
        [SILVER, 100n],
      ]),
    },
  ])
}
const customer = (amount = 1000n) => {
  const spender = createSpender(chain)
  chain.give(spender.address, QIVIDSTR, amount)
  return spender
}
/**
 * Balances as one text in the order QIV, gold, silver: 1000 less 50 for the shop and 100 as
 * network fee, with 3 and 4 coins bought, reads "850,3,4".
 */
const holdings = (address: string) => [QIVIDSTR, GOLD, SILVER].map(tokenID => chain.balance(address, tokenID)).join()
const buying = { to: SHOP, tokenID: QIVIDSTR, amount: 50n, metadata: { Type: BUY } }

beforeEach(() => {
  rmSync(journal, { force: true })
  open()
})
afterAll(() => {
  chain.close()
  rmSync(directory, { recursive: true })
})

test('a kill at any point of the journal leaves every request that was taken answered exactly once', () => {
  const customers = [customer(), customer(), customer()]
  const before = readFileSync(journal).length
  chain.confirming = false
  const ids = customers.map(({ pay }) => pay(buying))
  chain.mine()
  const whole = readFileSync(journal)

  // The third is taken while there is still stock, and given its coins back by the block.
  const served = ['850,3,4', '850,3,4', '900,0,0']
  // Offsets just behind a line break, from the state before the first purchase on. The loop cuts
  // there, 9 bytes into the next line, and before and after the last line break.
  const lineEnds = [...whole.keys()].filter(at => at >= before && whole[at - 1] === 10)
  for (const end of [...lineEnds.flatMap(at => [at, at + 9]), whole.length - 1, whole.length]) {
    writeFileSync(journal, whole.subarray(0, end))
    open()
    // The second opening shows that what the first one made of a cut journal reads the same again.
    open()
    // A request whose line survived must be answered even if the line of its block was cut off;
    // one whose line is gone has cost nothing.
    const expected = ids.map((id, i) => (chain.transaction(id) ? served[i] : '1000,0,0'))
    expect(customers.map(({ address }) => holdings(address))).toEqual(expected)
    // Still the 100 of the seed: neither the reopenings nor the payouts make new gold.
    expect(String(chain.supply(GOLD).issued)).toBe('100')
    expect(String(chain.supply(GOLD).unspent)).toBe('100')
  }
  expect(customers.map(({ address }) => holdings(address))).toEqual(served)
  expect(chain.transactionsOf(customers[2]!.address)[0]!.metadata).toEqual({
    Type: MetadataType.ANSWER,
    RequestedTxID: ids[2],
    Refused: 'Sold out.',
  })
})

test('what was paid out can be spent, and that is read again too', () => {
  const [buyer, friend] = [customer(), customer()]
  buyer.pay(buying)
  buyer.pay({ to: friend.address, tokenID: SILVER, amount: 1n })
  open()
  expect([holdings(buyer.address), holdings(friend.address)]).toEqual(['750,3,3', '1000,0,1'])
})

const staking = (amount: bigint, to = STAKING_ADDRESS) => ({
  to,
  tokenID: QIVIDSTR,
  amount,
  metadata: { Type: MetadataType.STAKE, ValidatorKey: 'key' },
})

test('a node is staked with the whole amount, and once', () => {
  // Enough for a second stake, so that one is refused for being a repeat and not for lack of
  // coins.
  const { pay, address } = customer(3n * STAKE_AMOUNT)
  expect(() => pay(staking(1n))).toThrow('does not pay')
  expect(() => pay(staking(STAKE_AMOUNT, address))).toThrow('does not pay')
  chain.confirming = false
  pay(staking(STAKE_AMOUNT))
  // The first stake is in no block yet, so the waiting requests have to count as well.
  expect(() => pay(staking(STAKE_AMOUNT))).toThrow('staked already')
  chain.mine()
  expect(() => pay(staking(STAKE_AMOUNT))).toThrow('staked already')
})

test('a journal from before there were requests opens, and what it should never have taken goes back', () => {
  open({})
  // With an empty table the 7 units go through as a plain payment.
  const { pay, address } = customer()
  pay(staking(7n))
  // Takes the time out of entries where it follows the height, which leaves them in the older
  // form.
  writeFileSync(journal, readFileSync(journal, 'utf8').replace(/("height":\d+),"time":\d+/g, '$1'))
  open()
  // The 7 units are back and only the fee of 100 is gone.
  expect(holdings(address)).toBe('900,0,0')
})
