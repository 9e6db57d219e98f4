import { blsKeyOfValidatorKey, QIVIDSTR, STAKING_ADDRESS } from 'chain-sdk/protocol'
import type { Chain } from '../chain/types'
import { ServiceError } from '../http/reply'
import type { Records } from '../store/records'

const MINUTE = 60_000
/** Base units, for each whole minute of a stake. */
const REWARD_PER_MINUTE = 10_000_000

export const ALREADY_STAKED = -80009
const CANT_UNSTAKE = -80011

export interface FundedStake {
  qrCode: string
  productId: string
  validatorKey: string
  paymentAddress: string
  /** time up to which the rewards were paid */
  paidUntil: number
  isWithdrawing?: boolean
  unstake?: 'pending' | 'done'
}

export type FundedStakes = ReturnType<typeof openFundedStakes>

/** The stakes that the maker lays down for its devices. It keeps their rewards and pays them out on request. */
export const openFundedStakes = (chain: Chain, records: Records, now: () => number) => {
  const stakes = records.table<FundedStake>('fundedStakes')
  /** The transactions that paid rewards. */
  const payouts = records.table<true>('fundedPayouts')
  const keep = (stake: FundedStake) => stakes.set(stake.qrCode, stake)

  const minutesOwed = ({ unstake, paidUntil }: FundedStake) =>
    unstake === 'done' ? 0 : Math.max(0, Math.floor((now() - paidUntil) / MINUTE))
  const rewardOf = (stake: FundedStake) => minutesOwed(stake) * REWARD_PER_MINUTE
  const isStaked = (qrCode: string) => !!stakes.get(qrCode) && stakes.get(qrCode)?.unstake !== 'done'

  return {
    byCode: (qrCode: string) => stakes.get(qrCode),
    byAddress: (address: string | undefined) => stakes.values().find(stake => stake.paymentAddress === address),
    /** The stake of a device that runs, by its public mining key. */
    byMiningKey: (key: string) =>
      stakes.values().find(stake => stake.unstake !== 'done' && blsKeyOfValidatorKey(stake.validatorKey) === key),
    rewardOf,
    isStaked,
    isPayout: (txId: unknown) => typeof txId === 'string' && !!payouts.get(txId),

    stake: (request: Omit<FundedStake, 'paidUntil'>): FundedStake => {
      if (isStaked(request.qrCode)) throw new ServiceError(ALREADY_STAKED, 'This Node is already staked.')
      const stake = { ...request, paidUntil: now() }
      keep(stake)
      return stake
    },
    withdraw: (stake: FundedStake) => keep({ ...stake, isWithdrawing: true }),
    unstake: (stake: FundedStake) => {
      if (stake.unstake || stake.isWithdrawing) throw new ServiceError(CANT_UNSTAKE, 'A request is under way.')
      keep({ ...stake, unstake: 'pending' })
    },

    /** As the stake service tells a stake. */
    recordOf: ({ productId, paymentAddress, unstake }: FundedStake) => ({
      ProductID: productId,
      PaymentAddress: paymentAddress,
      StakerAddress: unstake === 'done' ? '' : STAKING_ADDRESS,
      Commission: 1,
      Status: 2,
    }),

    /** A device's entry in the answer of "shadenode/get-node-info"; nothing for one that was never staked. */
    infoOf: (qrCode: string) => {
      const stake = stakes.get(qrCode)
      if (!stake) return undefined
      const isActive = stake.unstake !== 'done'
      return {
        QRCode: qrCode,
        BLS: '',
        IsStaked: isActive,
        IsInCommittee: false,
        IsInAutoStaking: isActive,
        IsAutoStake: isActive,
        IsUnstaked: !isActive,
        PendingUnstake: stake.unstake === 'pending',
        PendingWithdrawal: !!stake.isWithdrawing,
        IsSlash: false,
        Description: '',
        Rewards: [{ TokenID: QIVIDSTR, Amount: rewardOf(stake) }],
      }
    },

    /** Does what was asked for. An unstake pays the last rewards too. */
    advance: () => {
      for (const stake of stakes.values()) {
        if (!stake.isWithdrawing && stake.unstake !== 'pending') continue
        const minutes = minutesOwed(stake)
        // Noted first: a kill in between must not pay twice.
        const paidUntil = stake.paidUntil + minutes * MINUTE
        keep({ ...stake, paidUntil, isWithdrawing: false, unstake: stake.unstake && 'done' })
        if (minutes) payouts.set(chain.give(stake.paymentAddress, QIVIDSTR, minutes * REWARD_PER_MINUTE), true)
      }
    },
  }
}
