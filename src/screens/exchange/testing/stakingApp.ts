import { QIVIDSTR, type StakingCoin } from 'chain-sdk'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { shadeTokens } from '@/screens/coins/testing/coinStore'
import { actionFetchedNFT, setListAccount } from '@/screens/wallet/state/account/accountActions'
import { actionSetPool, actionUpdateData } from '../state/staking/stakingSlice'
import { poolsApp } from './poolsApp'

/** A stake of "aaa". Its ticket is valid if it is one of "a", "b" and "c". */
export const stakeOf = (nftId: string, amount: number | string, more: Partial<StakingCoin> = {}): StakingCoin => ({
  tokenId: 'aaa',
  nftId,
  amount,
  reward: {},
  ...more,
})

/**
 * `poolsApp` with these stakes loaded, pools of QIV and AAA, and so many base units of QIV. AAA has no decimals and
 * costs $2, USD has six and costs $1, QIV costs $0.50, BBB has no price.
 */
export const stakingApp = (
  stakes: StakingCoin[] = [],
  { qiv = 1000 as number | null, qivPrice = 0.5, nftToken = 'c' } = {},
) => {
  const { app, client, signIn } = poolsApp([])
  const pools = [QIVIDSTR, 'aaa'].map(id => ({ id, tokenId: id, amount: 1, apy: 8 }))
  const list = ['a', 'b', 'c', 'taken'].map(id => ({ nftToken: id, amount: 1, realAmount: id === 'taken' ? 0 : 1 }))
  const tickets = { nftToken, nftTokenAvailable: nftToken !== '', initNFTToken: true, list }
  const coins = shadeTokens(
    { TokenID: QIVIDSTR, Symbol: 'QIV', PriceUsd: qivPrice },
    { TokenID: 'aaa', Symbol: 'AAA', ShadeDecimals: 0, PriceUsd: 2 },
    { TokenID: 'bbb', Symbol: 'BBB' },
    { TokenID: 'usd', Symbol: 'USD', ShadeDecimals: 6, PriceUsd: 1 },
    { TokenID: CONSTANT_CONFIGS.USDT_TOKEN_ID, Symbol: 'USDT' },
  )
  app.dispatch(setListShadeToken(coins))
  app.dispatch(setListAccount([{ name: 'Anon', AccountName: 'Anon', PaymentAddress: 'Anon', value: qiv }]))
  app.dispatch(actionFetchedNFT(tickets))
  app.dispatch(actionSetPool({ pools }))
  app.dispatch(actionUpdateData(stakes))
  return {
    app,
    signIn,
    client: Object.assign(client, {
      getOTAKey: async () => 'key',
      getNFTTokenData: jest.fn().mockResolvedValue(tickets),
      getStakingData: jest.fn().mockResolvedValue(stakes),
      getStakingPool: jest.fn().mockResolvedValue(pools),
      getStakingHistories: jest.fn().mockResolvedValue([]),
      stakeCreateRequestTx: jest.fn().mockResolvedValue({}),
      stakeWithdrawRequestTx: jest.fn().mockResolvedValue({}),
    }),
  }
}
