import { createHash } from 'node:crypto'
import { Revert } from '../outside/contract'

// The constant-product pairs on the played Binance Smart Chain. Coins are named by their contract's address, and
// amounts are that chain's base units.

/** Of 10,000 parts that enter a pair, so many are traded; the rest is its fee. */
const TRADED = 9975n
const WHOLE = 10_000n
/** A pair keeps each reserve in 112 bits. */
const MAX_RESERVE = 2n ** 112n - 1n

export interface Pair {
  address: string
  /** in lower case, the lower address first */
  tokens: [string, string]
  reserves: Map<string, bigint>
  /** milliseconds; of the last change */
  time: number
}

const sorted = (a: string, b: string) => [a.toLowerCase(), b.toLowerCase()].sort() as [string, string]

export type Pairs = ReturnType<typeof createPairs>

/** What can't be done throws a `Revert` and changes nothing. */
export const createPairs = () => {
  const pairs = new Map<string, Pair>()
  const find = (a: string, b: string) => pairs.get(sorted(a, b).join())

  const hopsOf = (path: readonly string[]) => {
    if (path.length < 2) throw new Revert('A route needs two coins.')
    return path.slice(1).map((next, i) => {
      const [from, to] = [path[i]!.toLowerCase(), next.toLowerCase()]
      const pair = find(from, to)
      if (!pair) throw new Revert('PancakeSwap has no such route.')
      return { pair, from, to, reserveIn: pair.reserves.get(from)!, reserveOut: pair.reserves.get(to)! }
    })
  }

  /** The amounts along a path, the input first. */
  const amountsOut = (input: bigint, path: readonly string[]): bigint[] => {
    const amounts = [input]
    for (const { reserveIn, reserveOut } of hopsOf(path)) {
      const traded = amounts.at(-1)! * TRADED
      if (!traded) throw new Revert('The amount is too small.')
      amounts.push((traded * reserveOut) / (reserveIn * WHOLE + traded))
    }
    return amounts
  }

  return {
    find,
    hopsOf,
    amountsOut,
    all: () => [...pairs.values()],

    /** The amounts along a path that end in this output, the input first. */
    amountsIn: (output: bigint, path: readonly string[]): bigint[] => {
      const amounts = [output]
      for (const { reserveIn, reserveOut } of hopsOf(path).reverse()) {
        const wanted = amounts[0]!
        if (!wanted) throw new Revert('The amount is too small.')
        if (wanted >= reserveOut) throw new Revert('The pair holds too little.')
        amounts.unshift((reserveIn * wanted * WHOLE) / ((reserveOut - wanted) * TRADED) + 1n)
      }
      return amounts
    },

    open: ([a, reserveA]: readonly [string, bigint], [b, reserveB]: readonly [string, bigint], time: number) => {
      const tokens = sorted(a, b)
      const address = `0x${createHash('sha256').update(`pair ${tokens.join()}`).digest('hex').slice(0, 40)}`
      const reserves = new Map([
        [a.toLowerCase(), reserveA],
        [b.toLowerCase(), reserveB],
      ])
      pairs.set(tokens.join(), { address, tokens, reserves, time })
    },

    /** Takes `output`, at most what `amountsOut` gives, for `input`, along a path with no coin twice. */
    swap: (input: bigint, output: bigint, path: readonly string[], time: number) => {
      const amounts = [...amountsOut(input, path).slice(0, -1), output]
      const hops = hopsOf(path)
      if (hops.some(({ reserveIn }, i) => reserveIn + amounts[i]! > MAX_RESERVE))
        throw new Revert('The amount is more than the pair can hold.')
      hops.forEach(({ pair, from, to, reserveIn, reserveOut }, i) => {
        pair.reserves.set(from, reserveIn + amounts[i]!).set(to, reserveOut - amounts[i + 1]!)
        pair.time = time
      })
    },
  }
}
