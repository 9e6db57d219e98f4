/*
 * Answers the full node's questions about validators from the stakes, read at the chain's present
 * time. Keys and addresses are taken from the parameters, and amounts go out as plain numbers
 * under the QIV token ID.
 */
import { fromAmount, QIVIDSTR, STAKE_AMOUNT } from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'
import { SHARDS } from '../node/chainMethods'
import { textParam, type Method } from '../node/method'
import type { Stakes, Validator } from './stakes'

/**
 * The key is accepted with or without the `bls:` that getpublickeymining puts before it.
 */
const keyIn = (params: unknown) => textParam(params, 'The mining key').replace(/^bls:/, '')
const inQIV = (amount: bigint) => ({ [QIVIDSTR]: fromAmount(amount) })
const entryOf = ({ key, isAutoStake }: Validator) => ({ MiningPubKey: { bls: key }, IsAutoStake: isAutoStake })

/** What the full node knows of validators. They all serve shard 0. */
export const validatorMethods = (chain: NodeChain, stakes: Stakes): Record<string, Method> => ({
  getstakingamount: () => ({ res: Number(STAKE_AMOUNT) }),
  getbeaconbeststatedetail: () => {
    // Both lists below come from this one snapshot, so a validator stands in exactly one of them,
    // even when a term ends meanwhile.
    const validators = stakes.validators(chain.now())
    return {
      BeaconHeight: chain.height(),
      ActiveShards: SHARDS,
      AutoStaking: validators.map(entryOf),
      ShardCommittee: { 0: validators.filter(({ isInCommittee }) => isInCommittee).map(entryOf) },
      ShardPendingValidator: { 0: [] },
      CandidateShardWaitingForNextRandom: validators.filter(({ isInCommittee }) => !isInCommittee).map(entryOf),
    }
  },
  /** `Role`: -1 not staked, 0 waiting, 1 in a committee */
  getpublickeyrole: params => {
    const validator = stakes.validator(keyIn(params), chain.now())
    return validator
      ? { Role: Number(validator.isInCommittee), ShardID: 0, IsAutoStake: validator.isAutoStake }
      : { Role: -1, ShardID: -1, IsAutoStake: false }
  },
  getrewardamount: params => inQIV(stakes.rewardOfAddress(textParam(params, 'The payment address'), chain.now())),
  // Counts ended stakes of the key too, so a reward stays visible after the stake has gone back.
  getminerrewardfromminingkey: params => inQIV(stakes.rewardOfKey(keyIn(params), chain.now())),
  listrewardamount: () =>
    Object.fromEntries(
      stakes.earners().map(earner => [chain.publicKeyOf(earner), inQIV(stakes.rewardOfAddress(earner, chain.now()))]),
    ),
})
