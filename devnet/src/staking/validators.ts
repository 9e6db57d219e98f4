/*
 * Lets a validator key be staked once, for exactly `STAKE_AMOUNT`, by checking a request against
 * the keys staked so far and adding its key when it takes effect.
 */
import { MetadataType, QIVIDSTR, STAKE_AMOUNT, STAKING_ADDRESS } from 'chain-sdk/protocol'
import { mustPay, refuse, textIn, type RequestTable } from '../chain/requests'

/** The stakes of nodes: the whole amount, and once for each validator key. */
export const validatorRequests = (): RequestTable => {
  const staked = new Set<string>()
  return {
    [MetadataType.STAKE]: {
      address: STAKING_ADDRESS,
      check: (request, waiting) => {
        mustPay(request, [[QIVIDSTR, STAKE_AMOUNT]])
        const key = textIn(request, 'ValidatorKey')
        // `staked` learns of a key only in `effect`, so requests still waiting are searched too;
        // otherwise two with one key could both pass.
        if (staked.has(key) || waiting().some(({ metadata }) => metadata.ValidatorKey === key))
          refuse('This node is staked already.')
      },
      effect: request => void staked.add(textIn(request, 'ValidatorKey')),
    },
  }
}
