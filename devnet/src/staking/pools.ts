import {
  fromAmount,
  MetadataType,
  STAKING_POOLS_ADDRESS,
  TX_STAKING_STATUS,
  type StakingCoin,
  type StakingPool,
  type WireStakingRequest,
} from 'chain-sdk/protocol'
import { BLOCK_TIME } from '../chain/createChain'
import {
  amountIn,
  coinsOf,
  mustPay,
  refuse,
  textIn,
  type Block,
  type Coins,
  type Request,
  type RequestKind,
  type RequestTable,
} from '../chain/requests'

/** A rate is the base units of a reward that so many staked base units earn in a year. */
export const RATE_UNIT = 10n ** 18n
const BLOCKS_A_YEAR = BigInt((365 * 24 * 60 * 60 * 1000) / BLOCK_TIME)
const ONE_REWARD = RATE_UNIT * BLOCKS_A_YEAR

interface Pool {
  apy: number
  staked: bigint
  /** by reward token */
  rates: Map<string, bigint>
  /** What is left for rewards. They never touch a stake: when this is used up, they end. */
  reserve: Map<string, bigint>
  /** by ticket */
  stakes: Map<string, Stake>
}

interface Stake {
  amount: bigint
  /** number of the block time up to which `earned` counts */
  since: number
  /** By reward token, in parts of `ONE_REWARD`: no fraction is lost or gained, however often a stake is touched. */
  earned: Map<string, bigint>
}

/** Counted by the clock, since an idle chain writes no blocks. */
const blockAt = (time: number) => Math.floor(time / BLOCK_TIME)

const grown = ({ rates }: Pool, { amount, since, earned }: Stake, time: number): Stake => {
  const blocks = Math.max(0, blockAt(time) - since)
  const total = ([tokenID, rate]: [string, bigint]) =>
    [tokenID, (earned.get(tokenID) ?? 0n) + amount * rate * BigInt(blocks)] as const
  return { amount, since: since + blocks, earned: new Map([...rates].map(total)) }
}

const rewardsOf = ({ reserve }: Pool, { earned }: Stake): Coins =>
  new Map(
    [...earned].map(([tokenID, parts]) => {
      const [due, left] = [parts / ONE_REWARD, reserve.get(tokenID) ?? 0n]
      return [tokenID, due < left ? due : left]
    }),
  )

const amountsOf = (coins: Coins) => Object.fromEntries([...coins].map(([id, amount]) => [id, fromAmount(amount)]))

/** A request that has passed its check once, as the histories list it. */
export const rowOf = (
  { id, time, metadata }: Pick<Request, 'id' | 'time' | 'metadata'>,
  status: number,
): WireStakingRequest => ({
  id,
  time,
  type: metadata.Type,
  tokenId: String(metadata.TokenID),
  nftId: String(metadata.NftID),
  amount: metadata.Type === MetadataType.POOL_REWARD ? 0 : fromAmount(BigInt(String(metadata.Amount))),
  status,
})

export type StakingPools = ReturnType<typeof createStakingPools>

/** Stakes belong to tickets and earn at the fixed rates of their pool. */
export const createStakingPools = () => {
  const pools = new Map<string, Pool>()
  const answered = new Map<string, WireStakingRequest[]>()

  const poolOf = (request: Request) => pools.get(textIn(request, 'TokenID')) ?? refuse('This coin has no staking pool.')
  const amountOf = (request: Request) => amountIn(request, 'Amount') || refuse('The amount must be above 0.')
  const stakeOf = (request: Request) =>
    poolOf(request).stakes.get(request.ticket) ?? refuse('This ticket has no stake in the pool.')

  const note = (request: Request, status: number, outcome: Partial<WireStakingRequest>) => {
    const rows = answered.get(request.ticket) ?? []
    answered.set(request.ticket, rows)
    rows.push({ ...rowOf(request, status), ...outcome })
  }

  /** `change` gets the stake with all that it has earned up to the block. */
  const onStake = (
    check: RequestKind['check'],
    change: (request: Request, on: { pool: Pool; stake: Stake; block: Block }) => Partial<WireStakingRequest>,
  ): RequestKind => ({
    address: STAKING_POOLS_ADDRESS,
    ticket: true,
    check,
    effect: (request, block) => {
      const pool = poolOf(request)
      const before = pool.stakes.get(request.ticket) ?? { amount: 0n, since: 0, earned: new Map() }
      const stake = grown(pool, before, block.time)
      const outcome = change(request, { pool, stake, block })
      pool.stakes.set(request.ticket, stake)
      note(request, TX_STAKING_STATUS.TXSTATUS_SUCCESS, outcome)
    },
    refused: (request, { refund }) => note(request, TX_STAKING_STATUS.TXSTATUS_FAILED, { answer: refund }),
  })

  const requests: RequestTable = {
    /** What it pays is the reserve. */
    [MetadataType.POOL_OPEN]: {
      address: STAKING_POOLS_ADDRESS,
      seed: true,
      check: request => {
        if (pools.has(textIn(request, 'TokenID'))) refuse('This coin has a staking pool already.')
      },
      effect: request => {
        const { Apy, Rates } = request.metadata as unknown as { Apy: number; Rates: Record<string, string> }
        const rates = new Map(Object.entries(Rates).map(([tokenID, rate]) => [tokenID, BigInt(rate)]))
        const pool = { apy: Apy, staked: 0n, rates, reserve: new Map(request.paid), stakes: new Map() }
        pools.set(textIn(request, 'TokenID'), pool)
      },
    },

    [MetadataType.POOL_STAKE]: onStake(
      request => {
        poolOf(request)
        mustPay(request, [[textIn(request, 'TokenID'), amountOf(request)]])
      },
      (request, { pool, stake }) => {
        stake.amount += amountOf(request)
        pool.staked += amountOf(request)
        return {}
      },
    ),

    [MetadataType.POOL_UNSTAKE]: onStake(
      request => {
        mustPay(request, [])
        if (amountOf(request) > stakeOf(request).amount) refuse('The amount is more than this ticket has staked.')
      },
      (request, { pool, stake, block }) => {
        const amount = amountOf(request)
        stake.amount -= amount
        pool.staked -= amount
        return { answer: block.pay(request.from, [[textIn(request, 'TokenID'), amount]]) }
      },
    ),

    [MetadataType.POOL_REWARD]: onStake(
      request => {
        mustPay(request, [])
        const pool = poolOf(request)
        if (!coinsOf(rewardsOf(pool, grown(pool, stakeOf(request), request.time))).size)
          refuse('There is no reward to withdraw yet.')
      },
      (request, { pool, stake, block }) => {
        const rewards = coinsOf(rewardsOf(pool, stake))
        for (const [tokenID, amount] of rewards) {
          stake.earned.set(tokenID, stake.earned.get(tokenID)! - amount * ONE_REWARD)
          pool.reserve.set(tokenID, pool.reserve.get(tokenID)! - amount)
        }
        return { answer: block.pay(request.from, rewards), rewards: amountsOf(rewards) }
      },
    ),
  }

  return {
    requests,
    pools: (): StakingPool[] =>
      [...pools].map(([tokenId, { staked, apy }]) => ({ id: tokenId, tokenId, amount: fromAmount(staked), apy })),
    /** Stakes that hold something, be it only a reward. */
    stakes: (tickets: string[], time: number): StakingCoin[] =>
      [...pools].flatMap(([tokenId, pool]) =>
        tickets.flatMap(nftId => {
          const stake = pool.stakes.get(nftId)
          if (!stake) return []
          const rewards = rewardsOf(pool, grown(pool, stake, time))
          if (!stake.amount && !coinsOf(rewards).size) return []
          return { tokenId, nftId, amount: fromAmount(stake.amount), reward: amountsOf(rewards) }
        }),
      ),
    /** oldest first for each ticket */
    answered: (tickets: string[]) => tickets.flatMap(ticket => answered.get(ticket) ?? []),
  }
}
