export interface Coin {
  id: string
  tokenID: string
  amount: bigint
  /** 1 for the old format, which can only be converted */
  version?: number
}

export const TOO_MANY = 'too many'

/**
 * The coins that pay an amount: the smallest one that suffices alone, which leaves large coins free for
 * the next payment, else as few as possible. Nothing when they don't suffice, `TOO_MANY` when
 * they would only with more than `limit` coins.
 */
export const selectCoins = (
  coins: Iterable<Coin>,
  amount: bigint,
  limit: number,
): Coin[] | typeof TOO_MANY | undefined => {
  let total = 0n
  let single: Coin | undefined
  const all: Coin[] = []
  for (const coin of coins) {
    total += coin.amount
    if (coin.amount >= amount && (!single || coin.amount < single.amount)) single = coin
    all.push(coin)
  }
  if (single) return [single]
  if (total < amount) return undefined

  all.sort((a, b) => (a.amount > b.amount ? -1 : a.amount < b.amount ? 1 : 0))
  const chosen: Coin[] = []
  let found = 0n
  for (const coin of all.slice(0, limit)) {
    chosen.push(coin)
    found += coin.amount
    if (found >= amount) return chosen
  }
  return TOO_MANY
}
