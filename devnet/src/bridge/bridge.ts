import { each } from '../store/each'
import { AddressType, isContractItem, isMoving, OFFERED, type BridgeItem } from './bridgeItem'
import { openRequests, type BridgeOptions } from './requests'
import { shields } from './shields'
import { unshields } from './unshields'

export type Bridge = ReturnType<typeof openBridge>

/**
 * The bridge takes coins of outside chains in and pays them out again. Each step is kept before the
 * next one starts, and a step that touches money first looks whether it was already done, so the
 * process may be killed anywhere.
 */
export const openBridge = (options: BridgeOptions) => {
  const requests = openRequests(options)
  const { advanceShield, ...shielding } = shields(options, requests)
  const { advanceOffer, advanceUnshield, ...unshielding } = unshields(options, requests)

  return {
    ...shielding,
    ...unshielding,
    find: requests.find,

    /** Requests of an account for one coin, newest first. */
    history: (wallet: string, tokenID: string): BridgeItem[] =>
      requests
        .all()
        .filter(item => item.wallet === wallet && item.tokenID === tokenID && item.status !== OFFERED && !item.removed)
        // A contract's address is always open; only a deposit to it is worth a line.
        .filter(item => item.userTx || !isContractItem(item))
        .sort((a, b) => b.id - a.id),

    /** Moves every request that is under way one step on. */
    advance: () =>
      each(requests.all(), item => {
        if (item.status === OFFERED) advanceOffer(item)
        else if (isMoving(item)) (item.addressType === AddressType.shield ? advanceShield : advanceUnshield)(item)
      }),
  }
}
