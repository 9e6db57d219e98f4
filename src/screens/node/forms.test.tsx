import { act, fireEvent, screen } from '@testing-library/react-native'
import { applyMiddleware, combineReducers, legacy_createStore } from 'redux'
import { thunk } from 'redux-thunk'
import { MaybeSentError } from 'chain-sdk'
import { CustomError, ErrorCode, ExHandler } from '@/errors'
import { memoryStore } from '@/platform/testing/keyValueStore'
import type { App } from '@/screens/wallet/testing/app'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { apiServiceClient } from '@/services/apiServiceClient'
import { LocalStore } from '@/services/LocalStore'
import { Device, type MinerInfo } from '@/services/node/Device'
import { setToastHost } from '@/services/toast'
import { accountServices } from '@/services/wallet/accountServices'
import type { Dispatch } from '@/utils/store/state'
import { later } from '@/utils/testing/later'
import { NodeRpcService } from './api/NodeRpcService'
import * as vendorAccount from './api/vendorAccount'
import { AddStakeScreen, LinkDeviceScreen, UnstakeScreen } from './screens'
import { addVirtualNode } from './state/addNodes'
import * as nodeListStore from './state/nodeListStore'
import { nodeReducer, updateListNodeDevice } from './state/nodeSlice'
import { actionStakeNode } from './state/selfStake'

const { readNodes } = nodeListStore
const ENOUGH = 1_000_000_000_100
const routes = { Node: null, AddStake: AddStakeScreen, Unstake: UnstakeScreen, LinkDevice: LinkDeviceScreen }
let toasts: string[]

const settle = (ms = 60) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (title: string) => {
  fireEvent.press(screen.getAllByText(title).at(-1)!)
  await settle()
}
/** All accounts have one name, as they may in different keychains. */
const nodeOf = (id: string, product_type = 'VIRTUAL', miner: MinerInfo = {}) => {
  const account = { AccountName: 'Anon', PaymentAddress: `pay-${id}`, Wallet: {} }
  return Device.getInstance({ product_id: id, product_type, minerInfo: { account, qrCodeDeviceId: id, ...miner } })
}
const open = async (name: string, device?: Device, balance = ENOUGH) => {
  jest.spyOn(accountServices, 'getBalance').mockResolvedValue(balance)
  const app = legacy_createStore(combineReducers({ node: nodeReducer }), applyMiddleware(thunk)) as unknown as App
  const listDevice = device ? [nodeOf('other'), device] : []
  await LocalStore.saveListDevices(listDevice)
  app.dispatch(updateListNodeDevice({ listDevice }))
  renderRoutes(app, routes, { name: 'Node' }, { name, params: { device } })
  await settle()
  return app
}
const storedStakes = async () => (await readNodes()).map(node => node.SelfStakeTx)

beforeEach(() => {
  jest.restoreAllMocks()
  jest.useFakeTimers()
  jest.spyOn(console, 'debug').mockImplementation(() => {})
  memoryStore.reset()
  toasts = []
  setToastHost(({ message }) => toasts.push(message))
})
afterEach(() => jest.useRealTimers())

test.each([
  ['AddStake', ENOUGH, 'Stake 1000 QIV', true],
  ['AddStake', ENOUGH - 1, 'Buy QIV', true],
  ['Unstake', 100, /^Please top up QIV/, false],
  ['Unstake', 99, /^Please top up QIV/, true],
])('%s with a balance of %d: %s is shown: %s', async (route, balance, words, isShown) => {
  await open(route, nodeOf('a'), balance)
  expect(!!screen.queryByText(words)).toBe(isShown)
})

test('a refused stake can be tried again; the one that leaves is noted on its own node', async () => {
  const stake = jest.spyOn(accountServices, 'createAndSendStakingTx')
  stake.mockRejectedValueOnce(new Error('No.')).mockResolvedValue({ txId: 'tx' } as never)
  const device = nodeOf('a', 'MINER', { isUnstaked: true, unstakeTx: 'earlier' })
  await open('AddStake', device)
  fireEvent.press(screen.getByLabelText('Show more'))
  await settle()
  await press('Stake 1000 QIV')
  expect(await storedStakes()).toEqual([undefined, undefined])
  await press('Stake 1000 QIV')
  expect([device.SelfStakeTx, await storedStakes()]).toEqual(['tx', [undefined, 'tx']])
  expect(device.SelfUnstakeTx).toBeNull()
  expect(toasts.at(-1)).toBe('You staked successfully.')
})

test('a stake that has left is a success though its id can’t be stored', async () => {
  jest.spyOn(accountServices, 'createAndSendStakingTx').mockResolvedValue({ txId: 'tx' } as never)
  await open('AddStake', nodeOf('a'))
  jest.spyOn(nodeListStore, 'changeNode').mockRejectedValue(new Error('The disk is full.'))
  await press('Stake 1000 QIV')
  expect(toasts).toEqual(['You staked successfully.'])
  expect(screen.queryByText('QIV balance')).toBeNull()
})

test('the reload behind a stake in doubt does not replace the word of it', async () => {
  jest.spyOn(accountServices, 'createAndSendStakingTx').mockRejectedValue(new MaybeSentError('tx'))
  await open('AddStake', nodeOf('a'))
  await press('Stake 1000 QIV')
  new ExHandler(new CustomError(ErrorCode.network_make_request_failed)).showErrorToast()
  expect(toasts).toEqual([expect.stringMatching(/may have been sent/)])
})

test('a stake counts as in doubt until its id is stored', async () => {
  jest.spyOn(accountServices, 'createAndSendStakingTx').mockResolvedValue({ txId: 'tx' } as never)
  const app = await open('AddStake', nodeOf('a'))
  const stored = later<never>()
  jest.spyOn(nodeListStore, 'changeNode').mockReturnValueOnce(stored.promise)
  await press('Stake 1000 QIV')
  await expect((app.dispatch as Dispatch)(actionStakeNode(nodeOf('a')))).rejects.toThrow('may have been sent')
  stored.give(undefined as never)
  await settle()
})

test('a stake that is answered after its screen was left opens nothing, and a second press sends nothing', async () => {
  const stake = jest
    .spyOn(accountServices, 'createAndSendStakingTx')
    .mockImplementation(() => new Promise(done => setTimeout(done, 5000, { txId: 'tx' })))
  const device = nodeOf('a')
  const app = await open('AddStake', device)
  await press('Stake 1000 QIV')
  fireEvent.press(screen.getByLabelText('Back'))
  await settle()
  await expect((app.dispatch as Dispatch)(actionStakeNode(device))).rejects.toThrow('may have been sent')
  await settle(5000)
  expect([stake.mock.calls.length, toasts]).toEqual([1, ['You staked successfully.']])
  expect(screen.getByText('Node')).toBeTruthy()
})

test('a stake that may have left is followed, and not offered again', async () => {
  const doubt = new MaybeSentError('tx')
  jest.spyOn(accountServices, 'createAndSendStakingTx').mockRejectedValue(doubt)
  await open('AddStake', nodeOf('a'))
  await press('Stake 1000 QIV')
  expect([toasts, await storedStakes()]).toEqual([[doubt.message], [undefined, 'tx']])
  expect(screen.queryByText('Stake 1000 QIV')).toBeNull()
})

test.each([
  [false, 1, 0],
  [true, 0, 1],
])(
  'a device whose funded stake was released (%s) asks the service %d and the chain %d times',
  async (isUnstaked, ...asked) => {
    const service = jest.spyOn(apiServiceClient, 'post').mockResolvedValue(true)
    const chain = jest
      .spyOn(accountServices, 'createAndSendStopAutoStakingTx')
      .mockResolvedValue({ txId: 'tx' } as never)
    await open('Unstake', nodeOf('a', 'MINER', { isUnstaked }))
    expect(!!screen.queryByText(/rented funds/)).toBe(!isUnstaked)
    await press('Unstake')
    expect([service.mock.calls.length, chain.mock.calls.length]).toEqual(asked)
    expect(toasts).toEqual(['Unstaking complete.'])
  },
)

test('only the device of the code in the field is linked, without its keys', async () => {
  const lookUp = jest.spyOn(apiServiceClient, 'post').mockImplementation(async (_path, body) => {
    await new Promise(resolve => setTimeout(resolve, 500))
    return {
      ProductID: `id-${(body as { QRCode: string }).QRCode}`,
      PaymentAddress: 'pay',
      ValidatorKey: 'key',
      Commission: 1,
    }
  })
  const type = async (code: string, wait: number) => {
    fireEvent.changeText(screen.getByPlaceholderText('Scan Node QR code'), code)
    await settle(wait)
  }
  await open('LinkDevice')
  await type('A', 3000)
  await type('B', 2100)
  await type('C', 1000)
  await press('Add')
  expect(await readNodes()).toEqual([])
  await type('CD', 3000)
  await press('Add')
  expect(lookUp).toHaveBeenCalledTimes(3)
  const [linked] = await readNodes()
  expect([linked!.ProductId, linked!.IsLinked]).toEqual(['id-CD', true])
  expect(linked!.toJSON().minerInfo).toEqual({ qrCodeDeviceId: 'CD', PaymentAddress: 'pay', Commission: 1 })
})

test('a virtual node signs a missing user up with the vendor, or tells why it is not added', async () => {
  jest.spyOn(NodeRpcService, 'getPublicKeyMining').mockResolvedValue(undefined)
  jest
    .spyOn(vendorAccount, 'getNodeUserParams')
    .mockRejectedValueOnce(new Error('Network Error'))
    .mockResolvedValue({ status: 1, data: { id: 7 } } as never)
  await expect(addVirtualNode('10.0.0.5')).rejects.toThrow('Could not reach')
  await addVirtualNode('10.0.0.5')
  expect((await readNodes()).map(node => node.data['user_id'])).toEqual([7])
})

test('virtual nodes go to the head of the list, answering or not, and an address goes in once', async () => {
  await LocalStore.saveUserInfo(JSON.stringify({ id: 7 }))
  jest.spyOn(NodeRpcService, 'getPublicKeyMining').mockResolvedValueOnce('bls').mockResolvedValue(undefined)
  await addVirtualNode('10.0.0.5')
  await expect(addVirtualNode('10.0.0.5:9334')).rejects.toThrow('already exists')
  await Promise.allSettled([addVirtualNode('10.0.0.5:80'), addVirtualNode('10.0.0.5:80')])
  expect((await readNodes()).map(node => `${node.APIUrl} ${node.PublicKeyMining}`)).toEqual([
    '10.0.0.5:80 ',
    '10.0.0.5:9334 bls',
  ])
})
