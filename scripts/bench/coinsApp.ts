// Runs in a browser for coins.bench.ts: the real slices and selectors with many coins, without any screen.
import '@/platform/shims'
import { BIG_COINS } from '@/constants/bigCoins'
import type { ShadeTokenRow } from '@/screens/coins/models/ShadeTokenModel'
import { availableTokensSelector, marketTokens, totalShieldedTokensSelector } from '@/screens/coins/state/coinLists'
import { setListShadeToken, setListToken, setToken } from '@/screens/coins/state/tokenCreators'
import { createCoinStore, openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'

const COINS = 2000
const RUNS = 21

const idOf = (coin: number) => (coin ? coin.toString(16).padStart(64, '0') : BIG_COINS.USDT)

const rows = Array.from({ length: COINS }, (_, coin): ShadeTokenRow => ({
  TokenID: idOf(coin),
  Symbol: `C${coin}`,
  PriceUsd: 1 + coin / 7,
  PercentChange24h: '1.5',
}))

/** A new answer of the coin service: all records are new, one price differs. */
const answer = (price: number) =>
  shadeTokens(...rows.map((row, coin) => (coin === COINS / 2 ? { ...row, PriceUsd: price } : row)))

const store = createCoinStore()
const state = store.getState

/** What the wallet and the market ask for after each change. */
const readAll = () => {
  availableTokensSelector(state())
  totalShieldedTokensSelector(state())
  return marketTokens(state())
}

const time = (work: () => unknown) => {
  const began = performance.now()
  work()
  return performance.now() - began
}

/**
 * Gives the median time of a change and how many coins it replaced. The count compares records by
 * identity and by place in the list, so an equal but newly built record counts as changed. It is
 * that of the last run.
 */
const measure = (change: (run: number) => { type: string }) => {
  const times: number[] = []
  let changed = 0
  for (let run = 0; run < RUNS; run++) {
    // Built before the clock starts: making 2000 new records must not count as work of the store
    // or the selectors.
    const action = change(run)
    // Also fills the selectors' caches, so that the timed read pays for this one change alone.
    const before = readAll()
    times.push(time(() => (store.dispatch(action), readAll())))
    changed = readAll().filter((coin, i) => coin !== before[i]).length
  }
  // RUNS is odd, so there is a true middle: 21 >> 1 is 10, the eleventh of the sorted times.
  return { time: times.sort((a, b) => a - b)[RUNS >> 1]!, changed }
}

openAccount(store)
// The first 100 coins get a balance. Coin 50, whose amount changes below, is among them.
store.dispatch(setListToken(rows.slice(0, 100).map((_, coin) => ({ id: idOf(coin), amount: 5e9, loading: false }))))
const first = answer(1)

// The order matters: the first read of all coins must come before the changes. The prices run from
// 2 to 22 and the amounts from 1 to 21, so no run repeats the value before it, which would leave
// nothing to work out.
Object.assign(globalThis, {
  result: {
    coins: COINS,
    all: time(() => (store.dispatch(setListShadeToken(first)), readAll())),
    price: measure(run => setListShadeToken(answer(run + 2))),
    balance: measure(run => setToken({ id: idOf(50), amount: run + 1, loading: false })),
  },
})
