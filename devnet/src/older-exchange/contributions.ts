/*
 * Defines how the older exchange takes in liquidity: the opening of a pool, and contributions that
 * arrive as two requests, one per coin, joined by a pair id. The first half is recorded and waits.
 * The second one settles the pair at once: `provide` puts what fits the pool's price into it, and
 * the rest is paid back. `check` refuses a bad request beforehand, `effect` changes the state, and
 * both read the request through `read`.
 */
import {
  BASE_AMPLIFIER,
  besideQiv,
  MetadataType,
  OLDER_EXCHANGE_ADDRESS,
  publicKeyOfAddress,
  QIVIDSTR,
  readPairID,
  type SDXContribution,
} from 'chain-sdk/protocol'
import {
  amountIn,
  coinsOf,
  mustPay,
  refuse,
  textIn,
  type Coins,
  type Request,
  type RequestTable,
} from '../chain/requests'
import { addLiquidity } from '../exchange/engine/liquidity'
import { both, emptyPool } from '../exchange/engine/pool'
import { secondsOf, senderOf, type OlderState } from './state'

/**
 * Takes a contribution apart and refuses it at the first rule it breaks. `refuse` throws, so what
 * follows it can rely on the values.
 */
const read = (request: Request) => {
  const pairId = textIn(request, 'PairID')
  const tokenId = textIn(request, 'TokenID')
  const { coins, address } = readPairID(pairId) ?? refuse('The pair id is malformed.')
  // Or anybody could complete another's half at a price of their own.
  if (publicKeyOfAddress(address) !== senderOf(request)) refuse('The pair id belongs to another account.')
  const poolCoin = besideQiv(...coins) ?? refuse('One of the two coins must be QIV.')
  if (!coins.includes(tokenId)) refuse('The pair id names other coins.')
  return { pairId, tokenId, poolCoin, amount: amountIn(request, 'Amount') }
}

/** Opens the pool if there is none. Gives what it took of QIV and of the coin; nothing when that makes no share. */
const provide = (state: OlderState, request: Request, poolCoin: string, coins: Coins) => {
  // A new pool is stored only after liquidity went in, so an attempt that makes no share leaves no
  // empty pool behind.
  const pool = state.pools.get(poolCoin) ?? emptyPool(poolCoin, [QIVIDSTR, poolCoin], BASE_AMPLIFIER)
  const offered = both(side => coins.get(pool.tokens[side]) ?? 0n)
  const taken = addLiquidity(pool, senderOf(request), offered)
  if (taken) state.pools.set(poolCoin, pool)
  return taken
}

/**
 * Builds the table of requests around one `state`; `lone` is shared by all contributions made
 * through that table.
 */
export const contributionRequests = (state: OlderState): RequestTable => {
  /** By pair id, the exact amount of each half that waits: the histories' numbers are rounded above 2^53. */
  const lone = new Map<string, bigint>()

  return {
    /** The first liquidity belongs to the exchange's own address, so nobody can take it out. */
    [MetadataType.EXCHANGE_POOL_OPEN]: {
      address: OLDER_EXCHANGE_ADDRESS,
      seed: true,
      check: () => {},
      effect: request => void provide(state, request, textIn(request, 'TokenID'), request.paid),
    },

    [MetadataType.EXCHANGE_CONTRIBUTION]: {
      address: OLDER_EXCHANGE_ADDRESS,
      // Halves in blocks and halves still pending count together. With one of each, 1 + 1 = 2 and
      // a third is refused, so `effect` never has to settle a pair twice.
      check: (request, waiting) => {
        const { pairId, tokenId, amount } = read(request)
        mustPay(request, [[tokenId, amount]])
        const halves = state.contributions.find(pairId)?.contributes ?? []
        if (halves.length + waiting().filter(({ metadata }) => metadata.PairID === pairId).length >= 2)
          refuse('This contribution has been settled already.')
        // An amount of 0 passes only in the coin that already waits. Two halves of one coin make
        // no share, so an account with none of that coin left can still get its first half back.
        if (!amount && halves[0]?.tokenId !== tokenId) refuse('The amount must be above 0.')
      },
      effect: (request, block) => {
        const { pairId, tokenId, poolCoin, amount } = read(request)
        const half: SDXContribution = {
          requestTx: request.id,
          tokenId,
          amount: Number(amount),
          status: 'waiting',
          isStorage: false,
        }
        const pair = state.contributions.find(pairId)
        if (!pair) {
          state.contributions.add(
            request,
            { id: pairId, pairId, lockTime: secondsOf(request), contributes: [half] },
            pairId,
          )
          lone.set(pairId, amount)
          return
        }

        pair.contributes.push(half)
        // Index 0 is the half that waited, with its exact amount from `lone`; index 1 is this
        // request.
        const paid = both(index => [pair.contributes[index]!.tokenId, index ? amount : lone.get(pairId)!] as const)
        lone.delete(pairId)
        const taken = provide(state, request, poolCoin, coinsOf(paid))
        // What each half gets back. A pool of 40 QIV and 400 units that is offered 10 QIV and 150
        // units takes 100 units and returns 50, so the status is `matchedNReturned`. If nothing
        // was taken, both halves return in full.
        const back = paid.map(([coin, offered]) => offered - (taken?.[coin === QIVIDSTR ? 0 : 1] ?? 0n))
        const status = !taken ? 'refund' : back.some(Boolean) ? 'matchedNReturned' : 'matched'
        pair.contributes.forEach((one, index) => {
          const responseTx = block.pay(request.from, [[one.tokenId, back[index]!]])
          // Both halves get the same status; the return fields are set only if a payment was made.
          Object.assign(one, { status }, responseTx && { returnAmount: Number(back[index]), responseTx })
        })
      },
    },
  }
}
