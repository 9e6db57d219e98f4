import { MetadataType } from 'chain-sdk/protocol'
import { Refusal } from '../chain/check'
import { amountIn, refuse, textIn, type RequestTable } from '../chain/requests'
import type { Chain } from '../chain/types'
import { PROVIDE_ADDRESS } from './terms'

interface Payout {
  /** What has this name is paid once. */
  name: string
  to: string
  tokenID: string
  amount: bigint
}

export type Payouts = ReturnType<typeof createPayouts>

/** What the pool has paid is read from the chain's journal, so no kill can part a payment from its record. */
export const createPayouts = () => {
  /** Id of the paying transaction, by name. */
  const paid = new Map<string, string>()

  const requests: RequestTable = {
    [MetadataType.PROVIDE_PAYOUT]: {
      address: PROVIDE_ADDRESS,
      check: (request, waiting) => {
        if (request.from !== PROVIDE_ADDRESS) refuse('Only the Provide service may ask for this.')
        const name = textIn(request, 'Name')
        if (paid.has(name) || waiting().some(({ metadata }) => metadata.Name === name)) refuse('This has been ordered.')
      },
      effect: (request, block) => {
        const coins = [[textIn(request, 'TokenID'), amountIn(request, 'Amount')]] as const
        paid.set(textIn(request, 'Name'), block.pay(textIn(request, 'To'), coins))
      },
    },
  }

  /** Call it until it gives the transaction's id. While the pool lacks the coins, nothing happens. */
  const pay = (chain: Chain, { name, to, tokenID, amount }: Payout): string | undefined => {
    if (paid.has(name)) return paid.get(name)
    if (chain.balance(PROVIDE_ADDRESS, tokenID) < amount) return undefined
    const metadata = { Type: MetadataType.PROVIDE_PAYOUT, Name: name, To: to, TokenID: tokenID, Amount: `${amount}` }
    try {
      chain.request({ from: PROVIDE_ADDRESS, coins: [], metadata })
    } catch (error) {
      // An earlier call's request waits for its block.
      if (!(error instanceof Refusal)) throw error
    }
    return paid.get(name)
  }

  return { requests, pay }
}
