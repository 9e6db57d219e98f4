import type { NodeChain } from '../chain/types'
import type { CoinList } from '../coin/coinList'
import { QIV } from '../seed/coins'
import { POOLS } from '../seed/pools'
import { marketOf } from './market'
import { exchangeRequests } from './requests/exchangeRequests'
import { seedOf } from './requests/seeds'
import { tradeService } from './service/tradeService'
import { ExchangeState } from './state'
import { traderOf, traderSeed } from './trader'

/** milliseconds between the trader's rounds */
const TRADER_PAUSE = 20_000

/** The exchange is made before the chain, whose journal fills it through `requests`, and opened after it. */
export const createExchange = () => {
  const state = new ExchangeState()
  const market = marketOf(state)

  const open = (chain: NodeChain, coins: CoinList, withTrader: boolean) => {
    // A pool that an older network lacks opens at the prices of the day, which follow from the pools of QIV.
    const isNew = !state.pools.size
    const others = POOLS.filter(({ token1 }) => token1.tokenID !== QIV)
    chain.seed(POOLS.filter(seed => !others.includes(seed)).map(seedOf))
    const opening = isNew ? others : others.map(seed => market.openingNow(seed, chain.now()))
    chain.seed([...opening.map(seedOf), traderSeed()])
    const trader = traderOf(state, market, chain)
    if (withTrader) trader.round()
    const rounds = withTrader ? setInterval(trader.round, TRADER_PAUSE).unref() : undefined
    return {
      service: tradeService({ state, market, coins, chain }),
      controls: { ...trader.controls, traderRound: trader.round },
      stop: () => clearInterval(rounds),
    }
  }

  return { requests: exchangeRequests(state), market, open }
}

export type ExchangeControls = ReturnType<ReturnType<typeof createExchange>['open']>['controls']
