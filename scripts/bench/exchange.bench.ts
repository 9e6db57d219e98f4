/*
 * Times the local network's exchange in this process, without a browser. It fills one exchange
 * state with pools through ordinary chain requests, times a quote, then times the same swap before
 * and after a long order book is added. Since all steps share that state, their order is part of
 * the measurement. A signature is timed as well, to show how fast the machine is.
 */
import { randomBytes } from 'node:crypto'
import { ExchangeType, ownerless, paymentOf, QIVIDSTR, type ExchangeMetadata } from 'chain-sdk/protocol'
import { signHash } from 'chain-sdk/src/keys/sign'
import { createChain } from 'devnet/src/chain/createChain'
import { exchangeRequests } from 'devnet/src/exchange/requests/exchangeRequests'
import { wireQuotes } from 'devnet/src/exchange/service/quotes'
import { ExchangeState } from 'devnet/src/exchange/state'
import { milliseconds, timeOf, type Row } from './row'

const POOLS = 200
const ORDERS = 10_000
/** So few coins that nearly every two have a pool, which makes the most routes. */
const TOKENS = [QIVIDSTR, ...Array.from({ length: 20 }, (_, i) => String(i + 10).padStart(64, 'a'))]
const FROM = ownerless('bench')
const NftID = 'bench'

/** The exchange of the local network: a quote among many pools, and a swap beside a long book. */
export default async (): Promise<Row[]> => {
  const state = new ExchangeState()
  const chain = createChain({ blockTime: 0, requests: exchangeRequests(state) })
  const send = (metadata: ExchangeMetadata) => chain.request({ from: FROM, coins: paymentOf(metadata), metadata })
  for (const tokenID of TOKENS) chain.give(FROM, tokenID, 10n ** 20n)
  // The 21 tokens make 21 × 20 / 2 = 210 pairs, of which the first 200 are kept.
  const pairs = TOKENS.flatMap((first, i) => TOKENS.slice(i + 1).map(second => [first, second])).slice(0, POOLS)
  // A pool takes two contributions, one for each token, tied together by the same PairHash. Pair 0
  // gets 1e15 of both, so its price is one to one; pair 199 gets 1e15 and 1.0199e15.
  for (const [i, pair] of pairs.entries()) {
    const half = { Type: ExchangeType.CONTRIBUTE, PoolID: '', PairHash: String(i), Amplifier: 20_000, NftID }
    pair.forEach((TokenID, side) => send({ ...half, TokenID, Amount: String(1e15 + side * i * 1e11) }))
  }

  const [SellTokenID, BuyTokenID] = pairs[0] as [string, string]
  // A quote for the whole balance searches twice, once for each kind of fee.
  const quote = await timeOf(() => wireQuotes(state, BuyTokenID, TOKENS[2]!, { balance: 10n ** 12n }), 101)

  const PoolID = [...state.pools.keys()][0]!
  const sale = { SellTokenID, SellAmount: '1000000', BuyTokenID, MinAccept: '1' }
  const swap = () => send({ Type: ExchangeType.SWAP, ...sale, FeeTokenID: SellTokenID, Fee: '3000', Route: [PoolID] })
  // This timing is dropped. It warms up the swap's code, which would otherwise make the run
  // without orders look slow and the comparison too kind.
  await timeOf(swap, 500)
  const alone = await timeOf(swap, 501)
  const far = { Type: ExchangeType.ORDER, PoolID, SellTokenID: BuyTokenID, BuyTokenID: SellTokenID, NftID }
  // These orders face the swap but ask at least 2 for 1 where the pool gives about 1 for 1, so
  // they stay in the book. The swaps sell 1e6 a time against 1e15 in the pool, too little to bring
  // the price near them.
  for (let i = 0; i < ORDERS; i++) send({ ...far, SellAmount: '1000000', MinAccept: String(2_000_000 + i) })
  const beside = await timeOf(swap, 501)
  chain.close()

  const key = randomBytes(32)
  const signature = `one signature ${milliseconds(await timeOf(() => signHash(key, key), 51))}`
  return [
    {
      what: `Quote a swap among ${state.pools.size} pools`,
      measured: milliseconds(quote),
      yardstick: signature,
      wanted: 'under 5 ms',
      good: quote < 5,
    },
    {
      what: `Match and pay a swap beside ${state.orders.size} far orders`,
      measured: milliseconds(beside),
      yardstick: `without orders ${milliseconds(alone)}; ${signature}`,
      wanted: 'under twice that without',
      good: beside < 2 * alone,
    },
  ]
}
