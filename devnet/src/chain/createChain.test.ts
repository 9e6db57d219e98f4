/*
 * Runs whole chains against their rules about money: refused payments, pending and confirmed
 * coins, and journals that are read again. Three people with fixed keys sign what `payment` builds
 * from the current ledger, so a case changes just the fields it is about. The block time decides
 * who makes the blocks: 0 confirms a transaction at once, while 1e6 milliseconds leave it pending
 * until the test calls `mine`. Tests with a directory open another chain on the same journal and
 * look at what comes back.
 */
import { appendFileSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import {
  accountKeys,
  accountKeyTexts,
  BURNER_ADDRESS,
  MetadataType,
  mintedTokenID,
  QIVIDSTR,
  RefusalCode,
  signTransaction,
  type Transaction,
} from 'chain-sdk/protocol'
import { createChain } from './createChain'
import type { NodeChain } from './types'

/**
 * The keys come from 32 bytes that all hold the number, so a person has the same address in each
 * run and in a reopened chain.
 */
const person = (number: number) => {
  const keys = accountKeys(new Uint8Array(32).fill(number), number)
  return {
    key: keys.privateKey,
    publicKey: accountKeyTexts(keys).PublicKey,
    address: accountKeyTexts(keys).PaymentAddress,
  }
}
type Person = ReturnType<typeof person>

const people = [1, 2, 3].map(person) as [Person, Person, Person]
const [alice, bob] = people
const FEE = 100n

/**
 * A copy of the set, so a step can pick coins while the ledger goes on changing. Unspent coins
 * include change that is still pending, but not a received coin before its block.
 */
const coinsOf = (chain: NodeChain, { publicKey }: Person) => [...(chain.ledger.account(publicKey)?.unspent ?? [])]

/** A correct payment of one whole coin; `changes` spoil it. */
const payment = (chain: NodeChain, from: Person, to: Person, changes: Partial<Transaction> = {}): Transaction => {
  // The first QIV coin is spent whole: from 1000 the receiver gets 900 and the fee takes 100.
  // Without such a coin this throws, so the payer must have been given one that is ready.
  const coin = coinsOf(chain, from).find(({ tokenID }) => tokenID === QIVIDSTR)!
  return {
    sender: from.publicKey,
    inputs: [coin.id],
    outputs: [{ address: to.address, tokenID: QIVIDSTR, amount: coin.amount - FEE }],
    fee: FEE,
    info: '',
    validUntil: Math.floor(chain.now() / 1000) + 60,
    ...changes,
  }
}

/**
 * Built as text, since 1000 levels are far beyond the 16 that the check allows.
 */
const nested = (depth: number): unknown => JSON.parse('['.repeat(depth) + ']'.repeat(depth))

/**
 * An error without a code gives undefined, which matches no expected code, so an accidental
 * exception can't pass for a refusal.
 */
const codeOf = (work: () => unknown): unknown => {
  try {
    work()
  } catch (error) {
    return (error as { code?: string }).code
  }
  return 'accepted'
}

test('refuses whatever would make, take or move money wrongly, and changes nothing', () => {
  const chain = createChain({ blockTime: 0 })
  chain.give(alice.address, QIVIDSTR, 1000)
  chain.give(bob.address, QIVIDSTR, 1000)
  const good = payment(chain, alice, bob)
  const [output] = good.outputs
  const bobsCoin = coinsOf(chain, bob)[0]!.id
  const foreignToken = 'ab'.repeat(32)
  const submit = (changes: Partial<Transaction>, signer = alice) =>
    codeOf(() => chain.submit(signTransaction({ ...good, ...changes }, signer.key).raw))
  // The amount changes after signing. The signature is checked ahead of the sums, so the expected
  // code is `account`, although 901 and the fee would also exceed the 1000 of the coin.
  const forged = signTransaction(good, alice.key).raw.replace('900', '901')

  const cases: [string, unknown, string][] = [
    ['a forged amount', codeOf(() => chain.submit(forged)), RefusalCode.account],
    ['a signature of somebody else', submit({}, bob), RefusalCode.account],
    ['a coin of somebody else', submit({ inputs: [bobsCoin] }), RefusalCode.account],
    ['more out than in', submit({ outputs: [{ ...output!, amount: 901n }] }), RefusalCode.sums],
    ['less out than in', submit({ outputs: [{ ...output!, amount: 899n }] }), RefusalCode.sums],
    [
      'coins from nothing',
      submit({ outputs: [output!, { ...output!, tokenID: foreignToken, amount: 1n }] }),
      RefusalCode.sums,
    ],
    [
      'a mint of another id',
      submit({
        outputs: [output!, { ...output!, tokenID: foreignToken, amount: 1n }],
        metadata: { Type: MetadataType.INIT_TOKEN },
      }),
      RefusalCode.sums,
    ],
    ['the same coin twice', submit({ inputs: [good.inputs[0]!, good.inputs[0]!] }), RefusalCode.spentCoin],
    ['an unknown coin', submit({ inputs: ['nothing:0'] }), RefusalCode.unknownCoin],
    ['deeply nested metadata', submit({ metadata: { Type: 1, Deep: nested(1000) } }), RefusalCode.malformed],
    ['no fee', submit({ fee: 0n }), RefusalCode.fee],
    ['an old transaction', submit({ validUntil: 1 }), RefusalCode.time],
    [
      'metadata that the receiver could not read',
      submit({
        metadata: { Type: MetadataType.TRANSFER, deep: JSON.parse('[{"a":'.repeat(50) + 1 + '}]'.repeat(50)) },
      }),
      RefusalCode.malformed,
    ],
    ['no transaction', codeOf(() => chain.submit('{}')), RefusalCode.malformed],
  ]
  for (const [name, code, expected] of cases) expect([name, code]).toEqual([name, expected])
  // Bob's payment would have taken these coins; the full 1000 shows that no refused case reached
  // the ledger.
  expect(chain.balance(alice.address, QIVIDSTR)).toBe(1000n)

  const signed = signTransaction(good, alice.key).raw
  // Sending the same text again gives the transaction that is already known. With other info it is
  // a new transaction on a coin whose spender already has its block, hence `spentCoin` and not
  // `pendingCoin`.
  expect(chain.submit(signed).id).toBe(chain.submit(signed).id)
  expect(submit({ info: 'again' })).toBe(RefusalCode.spentCoin)
  expect(chain.balance(bob.address, QIVIDSTR)).toBe(1900n)
})

test('a journal that holds deeply nested metadata still opens', () => {
  const directory = mkdtempSync(join(tmpdir(), 'chain-'))
  const chain = createChain({ directory, blockTime: 0 })
  chain.give(alice.address, QIVIDSTR, 1000)
  // Signed but never submitted, because `submit` would refuse it. The line goes straight into the
  // file, and replaying doesn't run the check.
  const { raw } = signTransaction(payment(chain, alice, bob, { metadata: { Type: 1, Deep: nested(1000) } }), alice.key)
  chain.close()
  appendFileSync(join(directory, 'chain.jsonl'), `${JSON.stringify({ raw, time: Date.now() })}\n`)
  const reopened = createChain({ directory, blockTime: 0 })
  // The replayed payment is pending at first. With block time 0 the chain confirms it while
  // opening, otherwise the balance would still be 0.
  expect(reopened.balance(bob.address, QIVIDSTR)).toBe(900n)
  reopened.close()
  rmSync(directory, { recursive: true })
})

test('change can be spent at once, a received coin only when it is confirmed', () => {
  const chain = createChain({ blockTime: 1e6 })
  chain.give(alice.address, QIVIDSTR, 1000)
  chain.mine()
  const pay = (from: Person, amount: bigint, rest: bigint) =>
    payment(chain, from, bob, {
      outputs: [
        { address: bob.address, tokenID: QIVIDSTR, amount },
        { address: alice.address, tokenID: QIVIDSTR, amount: rest },
      ],
    })
  const first = pay(alice, 400n, 500n)
  chain.submit(signTransaction(first, alice.key).raw)
  // The same coin again, while its first spender still waits for a block: the answer is
  // `pendingCoin`.
  expect(codeOf(() => chain.submit(signTransaction({ ...first, info: 'twice' }, alice.key).raw))).toBe(
    RefusalCode.pendingCoin,
  )
  expect(chain.balance(bob.address, QIVIDSTR)).toBe(0n)

  // Spends the change of 500 from the first payment before any block: 100 to Bob, 300 back and 100
  // as fee. Bob's 400 and 100 become spendable together with the next block.
  const second = chain.submit(signTransaction(pay(alice, 100n, 300n), alice.key).raw)
  expect(second.status).toBe('pending')
  chain.mine()
  expect(chain.transaction(second.id)?.status).toBe('confirmed')
  expect(chain.balance(bob.address, QIVIDSTR)).toBe(500n)
  chain.close()
})

test('money is neither made nor lost in a thousand random steps, and a killed chain comes back as it was', () => {
  const directory = mkdtempSync(join(tmpdir(), 'chain-'))
  // A fixed sequence, so that a failure can be repeated.
  let seed = 7
  // The product stays below 2^53, so the arithmetic is exact. The seed 7 becomes 337897, about
  // 0.00016 of the modulus, so the first `random(3)` is 0. The result is always below `below`.
  const random = (below: number) => {
    seed = (seed * 48271) % 2147483647
    return Math.floor((seed / 2147483647) * below)
  }
  const chain = createChain({ directory, blockTime: 1e6 })
  const burns: string[] = []
  chain.onBurn(({ txId }) => burns.push(txId))

  const step = () => {
    const from = people[random(3)]!
    const to = people[random(3)]!
    const coins = coinsOf(chain, from)
    // The first input pays the fee, so it must be QIV and worth more than the fee.
    const qiv = coins.filter(({ tokenID, amount }) => tokenID === QIVIDSTR && amount > FEE)
    const kind = random(10)
    if (kind === 1) return chain.mine()
    if (!qiv.length || kind === 0) return void chain.give(to.address, QIVIDSTR, 1 + random(1e6))
    const coin = qiv[random(qiv.length)]!
    const other = coins[random(coins.length)]!
    // Both picks may hit the same coin, and the check refuses a coin that is named twice.
    const inputs = [...new Set([coin, other])]
    const outputs = inputs.flatMap(({ tokenID, amount }, index) => {
      // Only the first input gives up the fee. A coin of 1000 leaves 900, split into a part from 0
      // to 900 and the rest; halves of 0 are dropped, because an output needs an amount.
      const rest = index ? amount : amount - FEE
      const part = BigInt(random(Number(rest) + 1))
      const receiver = kind === 2 ? BURNER_ADDRESS : to.address
      return [
        { address: receiver, tokenID, amount: part },
        { address: from.address, tokenID, amount: rest - part },
      ].filter(output => output.amount)
    })
    const metadata =
      kind === 2
        ? { Type: 240, RemoteAddress: '0x1' }
        : kind === 3
          ? { Type: MetadataType.INIT_TOKEN, TokenName: 'Gold' }
          : undefined
    // The id must follow from the first input, which is `coin`, as the check derives it from
    // there.
    if (kind === 3)
      outputs.push({ address: to.address, tokenID: mintedTokenID(coin.id), amount: BigInt(1 + random(1e6)) })
    const transaction = { ...payment(chain, from, to), inputs: inputs.map(({ id }) => id), outputs, metadata }
    chain.submit(signTransaction(transaction, from.key).raw)
  }
  const state = (of: NodeChain) => ({
    supplies: of.tokens().map(({ id }) => [id, of.supply(id)]),
    balances: people.map(({ address }) => of.tokens().map(({ id }) => of.balance(address, id))),
    burns: of.burns().map(({ txId }) => txId),
  })

  for (let count = 0; count < 1000; count += 1) {
    step()
    if (count % 50) continue
    for (const { id, supply } of chain.tokens()) {
      const { issued, unspent, burnt, fees } = chain.supply(id)
      // Where each issued unit must be: in a coin, burnt or paid as a fee. After 1000 given and
      // 900 paid on, that is 900 + 0 + 100. Pending coins count too, so this holds between blocks.
      expect([id, unspent + burnt + fees]).toEqual([id, issued])
      expect(supply).toBe(issued)
    }
  }
  chain.mine()
  // Shows that mints really happened; otherwise the sums above would have covered little more than
  // QIV.
  expect(chain.tokens().length).toBeGreaterThan(5)
  expect(burns).toEqual(chain.burns().map(({ txId }) => txId))

  // Killed in the middle of a line: nothing closes the file.
  appendFileSync(join(directory, 'chain.jsonl'), '{"raw":"{\\"bo')
  const again = createChain({ directory, blockTime: 1e6 })
  expect(state(again)).toEqual(state(chain))
  // Writes behind the broken line. The next opening shows that the new lines can still be read.
  again.give(alice.address, QIVIDSTR, 5)
  again.mine()
  again.close()
  expect(state(createChain({ directory, blockTime: 1e6 }))).toEqual(state(again))
  rmSync(directory, { recursive: true })
})
