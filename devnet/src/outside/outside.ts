import { Hono } from 'hono'
import { BSC, ETHEREUM, openOutsideChain, type OutsideOptions } from './outsideChain'
import { outsideNode } from './outsideNode'
import { openPlayedWallet, OUTSIDE_ACCOUNT } from './playedWallet'
import { openRelay } from './relay'
import { walletPage } from './walletPage'

export type Outside = ReturnType<typeof openOutside>

/** The world beyond the Quorlan chain: two chains with their nodes, a WalletConnect bridge, and a wallet on it. */
export const openOutside = (options: OutsideOptions) => {
  const gifts = { owner: OUTSIDE_ACCOUNT, coins: 100n, tokens: 10_000n }
  const ethereum = openOutsideChain(ETHEREUM, options, gifts)
  const bsc = openOutsideChain(BSC, options, gifts)
  const relay = openRelay()
  const wallet = openPlayedWallet(options.records, relay, [ethereum, bsc])
  const router = new Hono()
    .route('/eth', outsideNode(ethereum))
    .route('/bsc', outsideNode(bsc))
    .route('/wallet', walletPage(wallet))
  return { ethereum, bsc, relay, wallet, router }
}
