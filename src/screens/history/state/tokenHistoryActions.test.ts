/** What a real account received on a real local network. */
import type { Wallet } from 'chain-sdk'
import { startDevnet, type Devnet } from 'devnet'
import { until } from 'devnet/src/testing/client'
import { HISTORY } from '@/constants/history'
import { ETH_ID, QIV_ID, XMR_ID } from '@/constants/tokenIds'
import type { CoinStore } from '@/screens/coins/testing/coinStore'

let devnet: Devnet
let wallet: Wallet
let store: CoinStore
/**
 * Types only, which load nothing: the modules themselves must wait until the network's address is
 * known.
 */
let app: typeof import('./tokenHistoryActions') &
  typeof import('@/screens/coins/state/selectedPrivacySlice') &
  typeof import('@/services/wallet/accountServices')

beforeAll(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  // Port 0 lets the system choose a free one, so the address has to be read from the running
  // network.
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  // Must come before the first `require` of app code below, or the app would keep another address.
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  // Addresses are fixed when the app loads.
  app = {
    ...require('./tokenHistoryActions'),
    ...require('@/screens/coins/state/selectedPrivacySlice'),
    ...require('@/services/wallet/accountServices'),
  }
  wallet = await require('@/services/wallet/walletManager').walletManager.initWallet('$mainnet-master-test', 'Test')
  // A second account to pay to. It is created before the accounts are listed for the store, so
  // that the list includes it.
  await app.accountServices.createAccount('Other', wallet)
  store = require('@/screens/coins/testing/coinStore').createCoinStore()
  store.dispatch(require('@/screens/wallet/state/walletSlice').setWallet(wallet))
  store.dispatch(require('@/screens/wallet/state/account/accountActions').setListAccount(await wallet.listAccount()))
  await store.dispatch(require('@/screens/coins/state/tokenActions').getShadeTokenList())
})
afterAll(() => devnet.close())

/**
 * Pays the account whose history both tests read.
 */
const give = (tokenId: string, amount: number) =>
  devnet.chain.give(wallet.getAccountByName('Anon')!.PaymentAddress, tokenId, amount)

test('received transactions come page by page, without what the account sent itself', async () => {
  const received = () => store.getState().token.receiveHistory
  give(QIV_ID, 100)
  // Amounts run from 100 to 123, so the newest can be told by its amount.
  for (let i = 0; i < 24; i++) give(ETH_ID, 100 + i)
  // The change of this payment comes back to the sender as a received ETH transaction. It must not
  // be counted, which is why the loads below end at 24 and not 25.
  await app.accountServices.createAndSendPrivacyToken({
    account: { name: 'Anon' },
    wallet,
    fee: 100,
    tokenID: ETH_ID,
    tokenPayments: [{ PaymentAddress: wallet.getAccountByName('Other')!.PaymentAddress, Amount: 1 }],
    txType: 1,
    version: 2,
  })
  store.dispatch(app.setSelectedPrivacy(ETH_ID))
  const load = async (refreshing?: boolean) => (await store.dispatch(app.actionFetchReceiveHistory(refreshing))).length
  // The array is evaluated from left to right, so the state is read after the load has ended.
  expect([await load(), received().page, received().oversize]).toEqual([19, 1, false])
  expect([await load(), received().page, received().oversize]).toEqual([24, 2, true])
  // Watched from here on, after both pages are in: with `oversize` set, another load must answer
  // from the state without asking the node.
  const ask = jest.spyOn(require('@/services/chainRpcService').chainRpcService, 'getReceiveHistoryByRPC')
  expect(await load()).toBe(24)
  expect(ask).not.toHaveBeenCalled()
  expect([await load(true), received().page]).toEqual([24, 2])
  // A refresh fetches what was already loaded with a request that starts at 0, and the page number
  // stays.
  expect(ask).toHaveBeenCalledWith(expect.objectContaining({ Skip: 0, Limit: 50 }))
  expect(received().data[0]).toMatchObject({ amount: '123', symbol: 'ETH', type: 4 })

  // A failing node must not make the action reject: it resolves to an empty list, and the flags
  // tell of the failure.
  devnet.controls.fail({ path: '/node', body: 'gettransactionbyreceiverv2', answer: { status: 500, body: {} } })
  expect(await load(true)).toBe(0)
  expect(received()).toMatchObject({ isFetching: false, isFetched: false })
})

test('a coin’s history holds what was sent, received and shielded, each once', async () => {
  const anon = wallet.getAccountByName('Anon')!
  const { apiServiceClient } = require('@/services/apiServiceClient')
  const request = { AddressType: 1, CurrencyType: 11, PrivacyTokenAddress: XMR_ID, WalletAddress: anon.PaymentAddress }
  devnet.controls.deposit((await apiServiceClient.post('ota/generate', request)).Address, '1')
  // The deposit is credited in its own time. Waiting for the balance makes the shield the oldest
  // entry and fixes the order expected at the end.
  await until(() => devnet.chain.balance(anon.PaymentAddress, XMR_ID) > 0n)
  give(QIV_ID, 100)
  give(XMR_ID, 70)
  const tokenPayments = [{ PaymentAddress: wallet.getAccountByName('Other')!.PaymentAddress, Amount: 5 }]
  await anon.createAndSendPrivacyToken({ transfer: { fee: 100, tokenID: XMR_ID, tokenPayments } })

  store.dispatch(require('@/screens/coins/state/tokenCreators').setListToken([{ id: XMR_ID }]))
  store.dispatch(app.setSelectedPrivacy(XMR_ID))
  await store.dispatch(app.actionFetchHistoryToken())
  const { SEND, RECEIVE, SHIELD } = HISTORY.TYPE
  // `toMatchObject` also compares the length of an array, so a shield listed a second time as a
  // received transaction would fail. The newest comes first; the sent amount is a number and the
  // received one a text.
  expect(store.getState().token.history.histories).toMatchObject([
    { type: SEND, amount: 5, symbol: 'XMR' },
    { type: RECEIVE, amount: '70' },
    { type: SHIELD, fromApi: true },
  ])
})
