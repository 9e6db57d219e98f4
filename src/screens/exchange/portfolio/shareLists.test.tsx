import { act, fireEvent, screen } from '@testing-library/react-native'
import type { LiquidityShare } from 'chain-sdk'
import { modalSelector } from '@/components/global-modal/modalSlice'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { useAppSelector } from '@/utils/store/state'
import HomeShadeDexV3Screen from '../home/HomeShadeDexV3Screen'
import { shareOf, sharesApp } from '../testing/sharesApp'

jest.mock('@/services/wallet/shadeDexV3')
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const Home = () => (
  <>
    <HomeShadeDexV3Screen />
    {useAppSelector(modalSelector).data}
  </>
)

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const press = (title: string) => fireEvent.press(screen.getByText(title))

const openSheet = async (nftId: string, more?: Partial<LiquidityShare>) => {
  const made = sharesApp([shareOf(nftId, { rewards: { bbb: 1, usd: 2 }, withdrawable: true, ...more })])
  renderRoutes(made.app, { Home, RemovePool: null, ContributePool: null }, { name: 'Home' })
  await pass(0)
  press('AAA / USD')
  await pass(0)
  return { ...made, withdraw: made.client.createAndSendWithdrawLPFeeRequestTx }
}

test('rewards are asked for in the coins of the pool and of the rewards, each named once', async () => {
  const { withdraw } = await openSheet('free')
  press('Withdraw rewards')
  await pass(600)
  expect(withdraw.mock.calls).toMatchObject([
    [{ fee: 100, withdrawTokenIDs: ['aaa', 'usd', 'bbb'], poolPairID: 'aaa-usd', nftID: 'free' }],
  ])
})

test('nothing is withdrawn for an account that was left while the sheet closed', async () => {
  const { withdraw, client, signIn } = await openSheet('free')
  press('Withdraw rewards')
  client.getListShare.mockResolvedValue([])
  act(() => void signIn('Second'))
  await pass(600)
  expect(withdraw).not.toHaveBeenCalled()
  expect(screen.getByText('Join a pool to contribute liquidity and earn rewards.')).toBeTruthy()
})

test.each([
  ['Remove', 'RemovePool', { removePool: { shareId: 'free-aaa-usd', inputToken: 'aaa', outputToken: 'usd' } }],
  ['Contribute more', 'ContributePool', { contribute: { poolId: 'aaa-usd', nftId: 'free' } }],
])('"%s" opens its screen on the share', async (title, route, liquidity) => {
  const { app } = await openSheet('free')
  press(title)
  expect(screen.getByText(route)).toBeTruthy()
  expect(app.getState().shadeDexV3.liquidity).toMatchObject(liquidity)
})

test.each([
  ['busy', {}, [true, true, true]],
  ['free', { withdrawing: true }, [false, true, false]],
])('with a %s ticket and %j, what can’t be done is disabled; a press asks anew', async (nftId, more, disabled) => {
  const { client } = await openSheet(nftId, more)
  const isDisabled = (name: string) => !!screen.queryByRole('button', { name, disabled: true })
  expect(['Remove', 'Withdraw rewards', 'Contribute more'].map(isDisabled)).toEqual(disabled)
  expect(!!screen.queryByText(/any spare tickets/)).toBe(nftId === 'busy')

  const list = [{ nftToken: nftId, amount: 1, realAmount: 1 }]
  client.getNFTTokenData.mockResolvedValue({ nftToken: nftId, initNFTToken: true, list })
  client.getListShare.mockResolvedValue([shareOf(nftId, { withdrawable: true })])
  fireEvent.press(screen.getAllByText('AAA / USD')[0]!)
  await pass(0)
  expect(['Remove', 'Withdraw rewards', 'Contribute more'].map(isDisabled)).toEqual([false, false, false])
})

test('a share that has gone closes its sheet', async () => {
  const { app, client } = await openSheet('busy')
  client.getListShare.mockResolvedValue([])
  fireEvent.press(screen.getAllByText('AAA / USD')[0]!)
  expect(modalSelector(app.getState()).visible).toBe(true)
  await pass(0)
  expect(modalSelector(app.getState()).visible).toBe(false)
})

test('the way to the histories shows only for an account that has a ticket', async () => {
  const { client, signIn } = await openSheet('free')
  expect(screen.getByText('History')).toBeTruthy()
  client.getNFTTokenData.mockResolvedValue({ nftToken: '', initNFTToken: false, list: [] })
  act(() => void signIn('Second'))
  await pass(0)
  expect(screen.queryByText('History')).toBeNull()
})
