import { MetadataType, publicKeyOfAddress, QIVIDSTR, STAKE_AMOUNT, STAKING_ADDRESS } from 'chain-sdk/protocol'
import { BLOCK_TIME } from '../chain/createChain'
import { mustPay, refuse, textIn, type Request, type RequestTable } from '../chain/requests'
import type { Seed } from '../chain/types'

/** Base units of QIV that a validator earns with each block: 0.864 QIV a day. */
export const BLOCK_REWARD = 20_000n
/** Milliseconds. A validator waits one term and works the next, and leaves one term after its unstake. */
export const TERM = 60_000

const RESERVE = 1_000_000n * 10n ** 9n

export const validatorSeeds = (): Seed[] => [
  {
    name: 'validator rewards',
    address: STAKING_ADDRESS,
    coins: [[QIVIDSTR, RESERVE]],
    metadata: { Type: MetadataType.REWARD_RESERVE },
  },
]

/** It stays when it has ended, for what it has earned. */
interface Stake {
  /** BLS key of the validator */
  key: string
  /** Who gets the rewards and the stake back, and alone may end it. */
  staker: string
  since: number
  /** time of the unstake, which ends the earning */
  stopped?: number
  withdrawn: bigint
}

export interface Validator {
  key: string
  isInCommittee: boolean
  /** False from the unstake on, while the stake is still locked. */
  isAutoStake: boolean
}

/** Counted by the clock, since an idle chain writes no blocks. */
const blockAt = (time: number) => Math.floor(time / BLOCK_TIME)

const owed = ({ since, stopped, withdrawn }: Stake, time: number) => {
  const due = BigInt(blockAt(stopped ?? time) - blockAt(since)) * BLOCK_REWARD - withdrawn
  return due > 0n ? due : 0n
}

/** An account has two forms of its address. */
const isSame = (one: string, other: string) => one === other || publicKeyOfAddress(one) === publicKeyOfAddress(other)

export type Stakes = ReturnType<typeof createStakes>

/** The stakes of nodes: the whole amount, and once for each validator key. */
export const createStakes = () => {
  const all: Stake[] = []
  /** by key */
  const running = new Map<string, Stake>()
  /** Rewards never touch a stake: when this is used up, they end. */
  let reserve = 0n

  const keyOf = (request: Request) => textIn(request, 'ValidatorKey')
  const runningOf = (request: Request) => running.get(keyOf(request)) ?? refuse('This node is not staked.')
  const isAskedAlready = (request: Request, waiting: () => Request[]) =>
    waiting().some(other => other.metadata.ValidatorKey === keyOf(request))
  const earnedBy = (address: string) => all.filter(({ staker }) => isSame(staker, address))
  const payable = (stakes: Stake[], time: number) => {
    const due = stakes.reduce((sum, stake) => sum + owed(stake, time), 0n)
    return due < reserve ? due : reserve
  }

  const requests: RequestTable = {
    [MetadataType.REWARD_RESERVE]: {
      address: STAKING_ADDRESS,
      seed: true,
      check: () => {},
      effect: request => void (reserve += request.paid.get(QIVIDSTR) ?? 0n),
    },

    [MetadataType.STAKE]: {
      address: STAKING_ADDRESS,
      check: (request, waiting) => {
        mustPay(request, [[QIVIDSTR, STAKE_AMOUNT]])
        if (running.has(keyOf(request)) || isAskedAlready(request, waiting)) refuse('This node is staked already.')
      },
      effect: (request, block) => {
        const stake = { key: keyOf(request), staker: request.from, since: block.time, withdrawn: 0n }
        all.push(stake)
        running.set(stake.key, stake)
      },
    },

    [MetadataType.STOP_AUTO_STAKE]: {
      address: STAKING_ADDRESS,
      check: (request, waiting) => {
        mustPay(request, [])
        const { staker, stopped } = runningOf(request)
        if (!isSame(staker, request.from)) refuse('This node was staked by somebody else.')
        if (stopped !== undefined || isAskedAlready(request, waiting)) refuse('This node is being unstaked already.')
      },
      effect: (request, block) => void (runningOf(request).stopped = block.time),
    },

    [MetadataType.RETURN_STAKE]: {
      address: STAKING_ADDRESS,
      check: (request, waiting) => {
        if (request.from !== STAKING_ADDRESS) refuse('Only the network may ask for this.')
        if (runningOf(request).stopped === undefined || isAskedAlready(request, waiting)) refuse('Nothing is due.')
      },
      effect: (request, block) => {
        const { key, staker } = runningOf(request)
        running.delete(key)
        block.pay(staker, [[QIVIDSTR, STAKE_AMOUNT]])
      },
    },

    [MetadataType.WITHDRAW_REWARD]: {
      address: STAKING_ADDRESS,
      check: request => {
        mustPay(request, [])
        if (textIn(request, 'TokenID') !== QIVIDSTR || !payable(earnedBy(request.from), request.time))
          refuse('There is no reward to withdraw yet.')
      },
      effect: (request, block) => {
        let total = 0n
        for (const stake of earnedBy(request.from)) {
          const amount = payable([stake], block.time)
          stake.withdrawn += amount
          reserve -= amount
          total += amount
        }
        block.pay(request.from, [[QIVIDSTR, total]])
      },
    },
  }

  const viewOf = ({ key, since, stopped }: Stake, time: number): Validator => ({
    key,
    isInCommittee: Math.floor((time - since) / TERM) % 2 === 1,
    isAutoStake: stopped === undefined,
  })

  return {
    requests,
    /** Nothing for a key without a locked stake. */
    validator: (key: string, time: number) => {
      const stake = running.get(key)
      return stake && viewOf(stake, time)
    },
    validators: (time: number) => [...running.values()].map(stake => viewOf(stake, time)),
    /** Keys whose stake is to be given back. */
    leaving: (time: number) =>
      [...running.values()]
        .filter(({ stopped }) => stopped !== undefined && time >= stopped + TERM)
        .map(({ key }) => key),
    earners: () => [...new Set(all.map(({ staker }) => staker))],
    rewardOfAddress: (address: string, time: number) => payable(earnedBy(address), time),
    rewardOfKey: (key: string, time: number) =>
      payable(
        all.filter(stake => stake.key === key),
        time,
      ),
  }
}
