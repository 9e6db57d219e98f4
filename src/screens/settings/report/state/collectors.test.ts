/*
 * Pins down where the amounts of the report get their decimals, and that no amount is given while
 * they are unknown. The first test goes through the followed coins of a report subject, the second
 * through the rows that `collectProvideRows` makes of stubbed service answers. Each looks at the
 * same coin with and without known decimals.
 */
import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { CustomTokenModel } from '@/screens/coins/models/CustomTokenModel'
import { setListInternalToken } from '@/screens/coins/state/tokenCreators'
import { createCoinStore, finishLists, openAccount } from '@/screens/coins/testing/coinStore'
import { apiServiceClient } from '@/services/apiServiceClient'
import { clearAllCaches } from '@/services/memoryCache'
import { accountServices } from '@/services/wallet/accountServices'
import { UNKNOWN_DECIMALS } from '@/utils/numbers/decimal'
import { quantity } from '../models/balanceChangeRow'
import { collectProvideRows } from './collectors'
import { reportSubject, type ReportSubject } from './reportSubject'

test('a coin that was minted in the wallet counts in whole coins, and is left out until that is known', async () => {
  const store = createCoinStore()
  openAccount(store)
  store.dispatch(setListInternalToken([new CustomTokenModel({ TokenID: 'pebble', Symbol: 'PBL' })]))
  jest.spyOn(accountServices, 'getFollowingTokens').mockResolvedValue([{ id: 'pebble', amount: 1000, loading: false }])
  // A new subject for each call: `followedCoins` runs once per subject and its lookup comes from
  // the state at creation, so a reused one would still give the empty list after `finishLists`.
  const followedCoins = () => reportSubject(store.getState(), jest.fn()).followedCoins()
  expect(await followedCoins()).toEqual([])
  finishLists(store)
  const [coin] = await followedCoins()
  expect(quantity(1000, coin?.shadeDecimals, coin?.symbol)).toEqual(['1000', 'PBL'])
})

test('a coin that is no longer provided keeps its amounts, and while its decimals are unknown none is guessed', async () => {
  const answers = {
    configs: { MasterAddress: 'pool', Configs: [] },
    'balance-info': [{ ID: 1, TokenID: 'usd', TokenSymbol: 'USDT', Balance: 50e6 }],
    history: {
      Items: [{ ID: 1, TokenID: 'usd', Amount: 50e6, Type: 1, Status: 2, CreatedAt: '2026-01-02' }],
      Total: 1,
    },
  }
  // The first key of `answers` that is part of the address picks the reply.
  jest
    .spyOn(apiServiceClient, 'get')
    .mockImplementation(async url => Object.entries(answers).find(([path]) => url.includes(path))![1])
  const collect = (shadeDecimals: number) => {
    // Else the second call could be served with what the first left in memory.
    clearAllCaches()
    const subject = { account: { PaymentAddress: 'me' }, coinOf: () => ({ shadeDecimals }) }
    return collectProvideRows(subject as unknown as ReportSubject, jest.fn(), jest.fn())
  }
  // 50e6 base units at 6 decimals are 50. The lookup gives decimals only, so the symbol is that of
  // the balance.
  expect(await collect(6)).toMatchObject([{ 'Received Quantity': '50', 'Received Currency': 'USDT' }])
  await expect(collect(UNKNOWN_DECIMALS)).rejects.toThrow(UNREADABLE_ANSWER)
})
