import { followCoins, freeCoins } from '../account/coinBook'
import { transact } from '../account/transact'
import type { TxResult } from '../account/types'
import { pause } from '../chain/pause'
import { MetadataType } from '../chain/requests'
import type { ExchangeContext } from './context'
import type { NFTTokenData } from './types'

// A request gets its ticket through `ticket` of its plan, which chooses and takes it in one step.

/** Ids of all the account's tickets, free or not. */
export const ticketIds = async ({ account }: ExchangeContext): Promise<string[]> => (await followCoins(account)).tickets

/** A ticket is free unless a request with it is under way: one that backs an order or a stake can serve another. */
export const getNFTTokenData = async ({ account }: ExchangeContext): Promise<NFTTokenData> => {
  const book = await followCoins(account)
  const list = book.tickets.map(nftToken => ({ nftToken, amount: 1, realAmount: freeCoins(book, nftToken).length }))
  const nftToken = list.find(({ realAmount }) => realAmount)?.nftToken ?? ''
  return {
    nftToken,
    nftTokenAvailable: nftToken !== '',
    initNFTToken: list.length > 0,
    list,
    listNFTToken: [...book.tickets],
    pending: list.some(({ realAmount }) => !realAmount),
  }
}

/** Milliseconds: about two blocks. */
const WAIT_FOR_BLOCK = 4000
const LOOK_EVERY = 250

/** Costs the network fee. Whoever mints wants to use the ticket next, so this waits a moment for its block. */
export const mintTicket = async ({ account }: ExchangeContext): Promise<TxResult & { nftID: string }> => {
  const plan = {
    outputs: [],
    mint: [{ address: account.PaymentAddress, amount: 1n }],
    metadata: { Type: MetadataType.MINT_TICKET },
  }
  const { mintedTokenID, ...sent } = await transact(account, plan, [0, 90])
  const nftID = mintedTokenID!

  let isFree = false
  for (let waited = 0; !isFree && waited < WAIT_FOR_BLOCK; waited += LOOK_EVERY) {
    // The ticket is paid for: a look that fails or hangs must not turn that into a failure.
    followCoins(account).then(
      book => (isFree = freeCoins(book, nftID).length > 0),
      () => undefined,
    )
    await pause(LOOK_EVERY)
  }
  account.setProgressTx(100, 'Done')
  return { ...sent, nftID }
}
