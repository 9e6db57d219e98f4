/*
 * Builds liquidity shares, a half-finished contribution and a store whose mocked exchange client
 * serves them. sharesApp starts from poolsApp, dispatches a coin list with prices after the plain
 * one, and adds the calls for shares, tickets and histories to the same client. A test must
 * therefore mock '@/services/wallet/shadeDexV3', as for poolsApp.
 */
import type { ContributeHistory, LiquidityShare } from 'chain-sdk'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { shadeTokens } from '@/screens/coins/testing/coinStore'
import { poolOf, poolsApp } from './poolsApp'

/** A quarter of the pool "aaa-usd", which holds 2 AAA and 3 USD. */
export const shareOf = (nftId: string, more: Partial<LiquidityShare> = {}): LiquidityShare => ({
  poolId: 'aaa-usd',
  tokenId1: 'aaa',
  tokenId2: 'usd',
  nftId,
  share: 1,
  totalShare: 4,
  rewards: {},
  withdrawable: false,
  withdrawing: false,
  ...more,
})

/** 2 AAA have arrived, 3 USD haven't. */
export const loneHalf = (more: Partial<ContributeHistory> = {}): ContributeHistory => ({
  requestTime: 1_700_000_000,
  requestTxs: ['first'],
  contributeTokens: ['aaa'],
  contributeAmount: [2e9],
  storageContribute: [{ tokenId: 'usd', contributeAmount: 3e6, requestTx: 'second' }],
  returnTokens: [],
  returnAmount: [],
  respondTxs: [],
  refund: { tokenId: 'aaa', amount: 2e9, amp: 20000 },
  retry: { tokenId: 'usd', amount: 3e6, amp: 20000 },
  nftid: 'free',
  pairHash: 'hash',
  poolId: 'aaa-usd',
  pairId: '',
  statusStr: 'Waiting',
  ...more,
})

/** `poolsApp` with these shares and the free ticket "free". AAA costs $2, USD $1, and BBB has no price. */
export const sharesApp = (shares: LiquidityShare[] = []) => {
  // The same pool answers both getListPools and getListPoolsDetail. At the prices below, a share
  // from shareOf, 1 of 4, stands for 0.5 AAA and 0.75 USD, or $1.75.
  const pools = [poolOf('aaa', 'usd')]
  const { app, client, signIn } = poolsApp(pools)
  const coins = shadeTokens(
    { TokenID: 'aaa', Symbol: 'AAA', ShadeDecimals: 9, PriceUsd: 2 },
    { TokenID: 'bbb', Symbol: 'BBB', ShadeDecimals: 9 },
    { TokenID: 'usd', Symbol: 'USD', ShadeDecimals: 6, PriceUsd: 1 },
    { TokenID: CONSTANT_CONFIGS.USDT_TOKEN_ID, Symbol: 'USDT', ShadeDecimals: 6, PriceUsd: 1 },
  )
  app.dispatch(setListShadeToken(coins))
  const tickets = { nftToken: 'free', initNFTToken: true, list: [{ nftToken: 'free', amount: 1, realAmount: 1 }] }
  return {
    app,
    signIn,
    client: Object.assign(client, {
      // Object.assign changes the very object that the mocked getShadeDexV3Instance resolves to. A
      // spread copy would leave the app with a client that lacks these methods.
      getOTAKey: async () => 'key',
      getNFTTokenData: jest.fn().mockResolvedValue(tickets),
      getListShare: jest.fn().mockResolvedValue(shares),
      getListPoolsDetail: jest.fn().mockResolvedValue(pools),
      getListPair: jest.fn().mockResolvedValue([]),
      getContributeHistories: jest.fn().mockResolvedValue([]),
      getRemoveLPHistories: jest.fn().mockResolvedValue([]),
      getWithdrawFeeLPHistories: jest.fn().mockResolvedValue([]),
      createAndSendContributeRequestTx: jest.fn().mockResolvedValue({}),
      createAndSendWithdrawLPFeeRequestTx: jest.fn().mockResolvedValue({}),
    }),
  }
}
