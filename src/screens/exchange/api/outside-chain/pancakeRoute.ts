/** What a pair holds of each of its two tokens, by contract address in lower case. */
export type PairReserves = ReadonlyMap<string, bigint>

const MAX_HOPS = 3

/** Of 10,000 parts that enter a pair, so many are traded; the rest is its fee. */
const TRADED = 9975n
const WHOLE = 10_000n

/** From the amount of one token to that of the other, given both reserves; 0 when the pair can't serve it. */
type Step = (amount: bigint, near: bigint, far: bigint) => bigint

const outputFor: Step = (input, near, far) => (input * TRADED * far) / (near * WHOLE + input * TRADED)
const inputFor: Step = (output, near, far) =>
  output < near ? (far * output * WHOLE) / ((near - output) * TRADED) + 1n : 0n

interface Route {
  path: string[]
  amount: bigint
}

/** Every way on from a route's last token to the goal that passes no token twice. */
const routesTo = (goal: string, pairs: readonly PairReserves[], step: Step, route: Route): Route[] => {
  const { path, amount } = route
  const token = path.at(-1)!
  if (token === goal) return [route]
  if (path.length > MAX_HOPS) return []
  return pairs.flatMap(pair => {
    const near = pair.get(token)
    if (!near) return []
    const [next, far] = [...pair].find(([other]) => other !== token)!
    const nextAmount = far && !path.includes(next) && step(amount, near, far)
    return nextAmount ? routesTo(goal, pairs, step, { path: [...path, next], amount: nextAmount }) : []
  })
}

interface Trade {
  source: string
  dest: string
  amount: bigint
  /** `amount` is what must come out, not what goes in. */
  isExactOutput: boolean
}

/** The tokens, source first, of the route that gives most or takes least; the shorter of two equal ones. */
export const bestPath = (
  pairs: readonly PairReserves[],
  { source, dest, amount, isExactOutput }: Trade,
): string[] | undefined => {
  if (source === dest) return undefined
  // A fixed output is worked out backwards.
  const routes = isExactOutput
    ? routesTo(source, pairs, inputFor, { path: [dest], amount })
    : routesTo(dest, pairs, outputFor, { path: [source], amount })
  const order = isExactOutput ? 1 : -1
  const [best] = routes.sort((a, b) => order * Number(a.amount - b.amount) || a.path.length - b.path.length)
  return isExactOutput ? best?.path.reverse() : best?.path
}
