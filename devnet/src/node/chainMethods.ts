/*
 * Answers the node's calls about the chain as a whole: height, clock, shards, network fee and
 * coins. The entries ignore their params and run at the moment of the call, so height and supplies
 * are current.
 */
import { ACCOUNT_CONSTANT, fromAmount, QIVIDSTR } from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'
import type { Method } from './method'

export const SHARDS = 8

/** The state of the chain. */
export const chainMethods = (chain: NodeChain): Record<string, Method> => ({
  getbeaconheight: () => chain.height(),
  // The chain's clock counts milliseconds; the answer is in whole seconds, rounded down, so 1999
  // gives 1.
  getnodetime: () => Math.floor(chain.now() / 1000),
  getactiveshards: () => ({ shardNumber: SHARDS }),
  getmaxshardsnumber: () => ({ shardNumber: SHARDS }),
  getblockchaininfo: () => ({
    ChainName: 'local',
    ChainID: chain.id,
    BestBlocks: { '-1': { Height: chain.height() } },
  }),
  estimatefee: () => ({ EstimateFee: ACCOUNT_CONSTANT.MAX_FEE_PER_TX }),

  /** Coins without the privacy form: none. */
  listcustomtoken: () => ({ ListCustomToken: [] }),
  // QIV is filtered out here, so a caller has to know of it by itself.
  listprivacycustomtoken: () => ({
    ListCustomToken: chain
      .tokens()
      .filter(({ id }) => id !== QIVIDSTR)
      .map(({ id, name, symbol, supply }) => ({
        ID: id,
        Name: name,
        Symbol: symbol,
        Amount: fromAmount(supply),
        IsPrivacy: true,
      })),
  }),
})
