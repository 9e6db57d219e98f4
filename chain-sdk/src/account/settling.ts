// Balances move for a while after a transaction: it can wait five minutes for its block, and a payout or a refund
// follows later still. One record for all accounts, since the receiver may be another account of this device.

/** milliseconds */
const SETTLING_TIME = 10 * 60_000

let settledAt = 0
let moves = 0

/** Coins were taken for a transaction, or it has ended, in whatever way; or some may have come or gone unseen. */
export const noteCoinsMoved = () => {
  settledAt = Date.now() + SETTLING_TIME
  moves += 1
}

/** Grows whenever coins may have moved, and so at each return to the app. What was asked for before may lack them. */
export const countCoinMoves = (): number => moves

/** While this holds, a balance that was read a moment ago may be wrong already: keep none. */
export const areBalancesSettling = (): boolean => Date.now() < settledAt

type Listener = (tokenIDs: string[]) => void
let listener: Listener | undefined

/** The one listener hears which coins were paid with, whenever a transaction has left or may have. It must not throw. */
export const setPaymentListener = (next: Listener | undefined) => {
  listener = next
}

export const announcePayment: Listener = tokenIDs => listener?.(tokenIDs)
