/** The node services over a real local network. */
import { QIVIDSTR } from 'chain-sdk'
import { accountKeys, accountKeyTexts } from 'chain-sdk/protocol'
import { startDevnet, type Devnet } from 'devnet'
import { until } from 'devnet/src/testing/client'

const QRCode = 'QN-2400-100001'
/**
 * Address and validator key come from one account, so the stake and the later payout concern the
 * same owner.
 */
const { PaymentAddress, ValidatorKey } = accountKeyTexts(accountKeys(new Uint8Array(32).fill(7), 1))

let devnet: Devnet
/**
 * A type alone, which loads nothing: the module itself is required in `beforeAll`, once the
 * devnet's address is known.
 */
let NodeApi: typeof import('./NodeApi').NodeApi

beforeAll(async () => {
  // The phones' forms mean nothing to Node's way of sending a request.
  globalThis.FormData = require('node:vm').runInThisContext('FormData')
  // Port 0 asks the system for a free port, so the URL can be read only after the start.
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  // Addresses are fixed when the app loads.
  ;({ NodeApi } = require('./NodeApi'))
  // Loaded for its side effects; nothing that it exports is used here.
  require('@/services/authTokenService')
})
afterAll(() => devnet.close())

test('the phone finds its vendor account again, outlives its token, and logs nothing that opens the account', async () => {
  const { getNodeUserParams }: typeof import('./vendorAccount') = require('./vendorAccount')
  const { LocalStore }: typeof import('@/services/LocalStore') = require('@/services/LocalStore')
  const { checkIfVerifyCodeIsExisting }: typeof import('../state/nodeChecks') = require('../state/nodeChecks')

  const account = (await getNodeUserParams())?.data
  // The second call must give the id of the first, so the account is found again and not made
  // anew.
  expect((await getNodeUserParams())?.data).toMatchObject({
    id: account?.id,
    email: expect.stringMatching(/^unique-id@/),
  })
  await LocalStore.saveUserInfo(JSON.stringify(account))
  // The token in hand is now void, so the product list can succeed only if a fresh one is fetched
  // on the way.
  devnet.controls.expireVendorTokens()
  expect(await NodeApi.getProductList()).toEqual({ status: 1, data: [] })

  // As after a restore from a backup: the code begins with another phone's id.
  await LocalStore.saveVerifyCode('former-phone.1700')
  expect(await checkIfVerifyCodeIsExisting()).toEqual({ showModal: false, verifyProductCode: '' })
  // Polled, as the check may return before its log arrives. Of "former-phone.1700" just ".1700"
  // may be logged.
  expect(await until(() => devnet.controls.appLogs()[0])).toMatchObject({
    action: 'tracking_node_devices',
    rawData: '{"deviceList":[],"verifyProductCode":".1700","result":{}}',
  })
  // This phone's own id has to be cut from free text too.
  await NodeApi.trackLog({ action: 'own', message: 'code unique-id.1800' })
  expect(devnet.controls.appLogs()[1]).toMatchObject({ message: 'code .1800' })
})

test('a device is staked once, and its rewards are paid once; a withdrawal that fails says so', async () => {
  const node = { ProductID: 'p1', QRCode, PaymentAddress }
  const stake = () => NodeApi.requestStake({ ...node, ValidatorKey, qrCodeDeviceId: QRCode })
  expect(await NodeApi.qrCodeCheck({ QRCode: 'x' })).toEqual({ status: 0, data: expect.stringMatching(/unfamiliar/) })
  // A recovery phrase scanned by mistake must reject with a message that names it, whereas the
  // unknown code above resolves with status 0.
  await expect(NodeApi.getInfoByQrCode('legal winner thank year')).rejects.toThrow('recovery phrase')
  expect(await NodeApi.qrCodeCheckGetWifi({ QRCode })).toMatchObject({ status: 1, data: { WifiName: 'Node-100001' } })
  // Has to come before the first `stake()`, since it expects the refusal for a device that isn't
  // set up.
  await expect(NodeApi.requestWithdraw(node)).rejects.toThrow('not been set up')

  expect(await stake()).toMatchObject({ status: 1, data: { PaymentAddress } })
  await expect(stake()).rejects.toThrow('already staked')
  expect(await NodeApi.fetchInfoNodeStake({ PaymentAddress })).toMatchObject({ ProductID: 'p1', Status: 2 })

  // Records the payments made on the chain, so it must be in place before the first withdrawal.
  const give = jest.spyOn(devnet.chain, 'give')
  const paid = () => until(async () => (await NodeApi.getRequestWithdraw(PaymentAddress))?.Status === 0)
  // While confirmations are held back the first withdrawal stays open, and a second must be
  // refused.
  devnet.controls.confirm(false)
  // The clock moves on by 100 × 60,000 ms, or 100 minutes, and not again before the second
  // accepted withdrawal.
  devnet.controls.moveClock(100 * 60_000)
  await NodeApi.requestWithdraw(node)
  await expect(NodeApi.requestWithdraw(node)).rejects.toThrow('after your previous transaction')
  devnet.controls.confirm(true)
  await paid()
  await NodeApi.requestWithdraw(node)
  await paid()
  // Two withdrawals reached Status 0, yet one payment is expected: another entry would mean
  // rewards paid twice.
  expect(give.mock.calls).toEqual([[PaymentAddress, QIVIDSTR, 1_000_000_000]])
})

test('a page in the service’s place passes neither for a withdrawal nor for an unstake', async () => {
  const { unstakeShadeNode }: typeof import('./stakeApi') = require('./stakeApi')
  // The path's beginning covers both requests below, and `times: 2` gives one false page to each.
  // Status 200 alone must not count as success.
  devnet.controls.fail({ path: 'pool/request-', answer: { status: 200, body: 'Welcome to our Wi-Fi' }, times: 2 })
  await expect(NodeApi.requestWithdraw({ ProductID: 'p1', QRCode, PaymentAddress })).rejects.toThrow('can’t read')
  await expect(unstakeShadeNode({ productId: 'p1', qrCode: QRCode })).rejects.toThrow('can’t read')
})
