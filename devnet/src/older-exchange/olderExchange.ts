import type { Sessions } from '../api/session'
import type { NodeChain } from '../chain/types'
import type { CoinList } from '../coin/coinList'
import { contributionRequests } from './contributions'
import { olderControls } from './controls'
import { historyRoutes } from './historyRoutes'
import { olderMethods } from './methods'
import { olderSeeds } from './seeds'
import { OlderState } from './state'
import { tradeRequests } from './trades'
import { withdrawalRequests } from './withdrawals'

/**
 * The older exchange: plain constant-product pools of QIV and one other coin, without orders or tickets. It is made
 * before the chain, whose journal fills it through `requests`, and opened after it.
 */
export const createOlderExchange = () => {
  const state = new OlderState()
  return {
    requests: { ...tradeRequests(state), ...contributionRequests(state), ...withdrawalRequests(state) },
    open: (chain: NodeChain, coins: CoinList) => {
      chain.seed(olderSeeds())
      return {
        methods: olderMethods(state, chain, coins),
        controls: olderControls(chain),
        historyRoutes: (sessions: Sessions) => historyRoutes(state, chain, sessions),
      }
    },
  }
}
