import type { Chain, MakeCoins } from './types'

/**
 * Makes the coins for a request from outside, such as a deposit on another chain: once, also when the process died
 * right after it did. Anybody may write the same id into a payment, so only what the network itself made counts.
 */
export const answerRequest = (
  chain: Chain,
  { requestID, type, ...coins }: MakeCoins & { requestID: string; type: number },
): string => {
  const made = chain
    .transactionsOf(coins.address)
    .find(({ sender, metadata }) => !sender && metadata?.RequestedTxID === requestID)
  return made?.id ?? chain.deposit({ ...coins, metadata: { Type: type, RequestedTxID: requestID } })
}
