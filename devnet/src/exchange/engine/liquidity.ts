import { BASE_AMPLIFIER } from 'chain-sdk/protocol'
import { divideUp, min, squareRoot } from './integers'
import { both, SIDES, type Both, type Pool, type Share } from './pool'

/** Wallets hand units around as plain numbers. */
const MAX_UNITS = BigInt(Number.MAX_SAFE_INTEGER)
/** Fine enough for any contribution, and leaves a pool room to grow 900-fold. */
const MAX_FIRST_UNITS = 10n ** 13n
/** Fees are counted in so many parts of a base unit. */
const FRACTIONS = 10n ** 30n

/**
 * Takes as much of both amounts as fits the pool's rate, or all of them for an empty pool, and gives what it took.
 * Gives nothing, and changes nothing, when that makes no unit or too many.
 */
export const addLiquidity = (pool: Pool, ticket: string, amounts: Both<bigint>): Both<bigint> | undefined => {
  const { real, units: before } = pool
  const units = before
    ? min((amounts[0] * before) / real[0], (amounts[1] * before) / real[1])
    : min(squareRoot(amounts[0] * amounts[1]), MAX_FIRST_UNITS)
  if (!units || before + units > MAX_UNITS) return undefined

  const taken = before ? both(side => divideUp(real[side] * units, before)) : amounts
  if (before) resize(pool, taken, units)
  else {
    pool.real = [...amounts]
    pool.virtual = both(side => (amounts[side] * BigInt(pool.amplifier)) / BigInt(BASE_AMPLIFIER))
    pool.units = units
    pool.opening = { added: both(side => pool.virtual[side] - amounts[side]), units }
  }
  countedShare(pool, ticket).units += units
  return taken
}

/** Gives the part of both reserves for units that the ticket holds. */
export const removeLiquidity = (pool: Pool, ticket: string, units: bigint): Both<bigint> => {
  const amounts = both(side => (pool.real[side] * units) / pool.units)
  countedShare(pool, ticket).units -= units
  resize(pool, [-amounts[0], -amounts[1]], -units)
  return amounts
}

/**
 * What the amplifier adds to the reserves grows and shrinks with them, so the price stays. It is worked out from the
 * opening each time: rounded step upon step, many tiny removals would wear one side down and so bend the price.
 */
const resize = (pool: Pool, amounts: Both<bigint>, units: bigint) => {
  for (const side of SIDES) {
    const added = (pool.opening.added[side] * (pool.units + units)) / pool.opening.units
    pool.real[side] += amounts[side]
    pool.virtual[side] = pool.real[side] + added
  }
  pool.units += units
}

/** Shares a fee among those who provide the pool's liquidity now. */
export const collectFee = (pool: Pool, tokenID: string, amount: bigint) => {
  pool.feesPerUnit.set(tokenID, (pool.feesPerUnit.get(tokenID) ?? 0n) + (amount * FRACTIONS) / pool.units)
}

/** The whole base units that a ticket's share has earned and not withdrawn, by coin. */
export const feesOf = (pool: Pool, ticket: string): Map<string, bigint> => {
  const share = pool.shares.get(ticket)
  const fees = [...(share ? earned(pool, share) : [])]
  return new Map(fees.flatMap(([tokenID, parts]) => (parts < FRACTIONS ? [] : [[tokenID, parts / FRACTIONS]])))
}

export const withdrawFees = (pool: Pool, ticket: string): Map<string, bigint> => {
  const due = feesOf(pool, ticket)
  const { fees } = countedShare(pool, ticket)
  for (const [tokenID, parts] of fees) fees.set(tokenID, parts % FRACTIONS)
  return due
}

/** Takes a part of what `feesOf` gives. */
export const withdrawFee = (pool: Pool, ticket: string, tokenID: string, amount: bigint) => {
  const { fees } = countedShare(pool, ticket)
  fees.set(tokenID, fees.get(tokenID)! - amount * FRACTIONS)
}

const earned = ({ feesPerUnit }: Pool, { units, counted, fees }: Share) =>
  new Map(
    [...feesPerUnit].map(([tokenID, perUnit]) => [
      tokenID,
      (fees.get(tokenID) ?? 0n) + units * (perUnit - (counted.get(tokenID) ?? 0n)),
    ]),
  )

/** The ticket's share with its fees up to date, as they must be before its units change. */
const countedShare = (pool: Pool, ticket: string): Share => {
  const before = pool.shares.get(ticket)
  const share = {
    units: before?.units ?? 0n,
    counted: new Map(pool.feesPerUnit),
    fees: before ? earned(pool, before) : new Map<string, bigint>(),
  }
  pool.shares.set(ticket, share)
  return share
}
