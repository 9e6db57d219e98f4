import { Wallet, type PoolPair, type ShadeDexV3 } from 'chain-sdk'
import { formReducer } from '@/components/form/state/formSlice'
import { tabReducer } from '@/components/tabs/tabsSlice'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { createCoinStore, shadeTokens } from '@/screens/coins/testing/coinStore'
import { setListAccount } from '@/screens/wallet/state/account/accountActions'
import { setWallet } from '@/screens/wallet/state/walletSlice'
import { getShadeDexV3Instance } from '@/services/wallet/shadeDexV3'
import { shadeDexV3Reducer } from '../state/shadeDexV3Slice'

/** A verified pool of two coins, named by them: "aaa-usd". */
export const poolOf = (token1Id: string, token2Id: string, more: Partial<PoolPair> = {}): PoolPair => ({
  poolId: `${token1Id}-${token2Id}`,
  token1Id,
  token2Id,
  token1Value: 2e9,
  token2Value: 3e6,
  virtual1Value: 4e9,
  virtual2Value: 6e6,
  volume: 0,
  priceChange: 0,
  priceChange24H: 0,
  apy: 1,
  amp: 20000,
  price: 1.5,
  isVerify: true,
  ...more,
})

/**
 * The app with the coins aaa, bbb, ccc (nine decimals) and usd (six), before an exchange that lists these pools.
 * The test must mock '@/services/wallet/shadeDexV3'.
 */
export const poolsApp = (pools: PoolPair[], followed: string[] = []) => {
  const client = {
    getListPools: jest.fn(async () => pools.map(pool => ({ ...pool }))),
    getListFollowingPools: jest.fn(async () => followed),
    addFollowingPool: async ({ poolId }: { poolId: string }) => void (followed = [...followed, poolId]),
    removeFollowingPool: async ({ poolId }: { poolId: string }) =>
      void (followed = followed.filter(id => id !== poolId)),
    setDefaultPool: async () => {},
    getPendingOrder: jest.fn().mockResolvedValue({}),
    getPriceHistory: jest.fn().mockResolvedValue([]),
  }
  jest.mocked(getShadeDexV3Instance).mockResolvedValue(client as unknown as ShadeDexV3)
  const app = createCoinStore({ form: formReducer, tabs: tabReducer, shadeDexV3: shadeDexV3Reducer })
  const signIn = (name: string) => app.dispatch(setListAccount([{ name, AccountName: name, PaymentAddress: name }]))
  app.dispatch(setWallet(Object.assign(new Wallet(), { Name: 'open' })))
  signIn('Anon')
  const coins = ['aaa', 'bbb', 'ccc', 'usd'].map(id => ({
    TokenID: id,
    Symbol: id.toUpperCase(),
    ShadeDecimals: id === 'usd' ? 6 : 9,
  }))
  app.dispatch(setListShadeToken(shadeTokens(...coins)))
  return { app, client, signIn }
}

/** Makes the next call wait until the test gives its answer, or a rejected promise in its place. */
export const holdNext = (call: jest.Mock): ((answer: unknown) => void) => {
  let give: (answer: unknown) => void
  const answer = new Promise(resolve => (give = resolve))
  call.mockImplementationOnce(() => answer)
  return give!
}
