/*
 * Drives the wizard's setup and the resumed one from a press to their end, with Wi-Fi, SSH and the
 * service calls faked, and checks the log, the calls made and what is stored. beforeEach lays down
 * answers with which a setup succeeds; a test then spoils one of them and looks at where the run
 * stops and what a further press does. Pauses and timeouts run on fake timers, so work has to be
 * started together with the clock, which toTheEnd does.
 */
import { fakeWifi } from '@/platform/testing/wifi'
import { WifiManager } from '@/platform/wifi'
import { NodeApi } from '@/screens/node/api/NodeApi'
import { NodeService } from '@/screens/node/api/NodeService'
import type { QrCodeInfo } from '@/screens/node/api/stakeApi'
import { checkIfVerifyCodeIsExisting } from '@/screens/node/state/nodeChecks'
import { LocalStore } from '@/services/LocalStore'
import { nodeDevice } from '@/settings'
import { apiProbeInternet } from '../../api/connection'
import { fakeSsh } from '../../testing/ssh'
import { getPendingSetup } from '../gates'
import { createResumeSetup } from './resumeSetup'
import type { SetupRun } from './setupRun'
import { createWifiSetup } from './wifiSetup'

// Jest lifts this call above the imports, so the factory has to load the fake with its own
// require.
jest.mock('../../api/ssh', () => require('../../testing/ssh'))
jest.mock('../../api/connection')

const HOME = { ssid: 'Home', password: 'home-secret' }
const account = { name: 'QN-1', AccountName: 'QN-1', PaymentAddress: 'address-1', ValidatorKey: 'validator-1' }
const product = { product_id: 'product-1', status: 1 }
/**
 * Stands for a call that hangs. Only a timeout in the code under test can get past it.
 */
const never = () => new Promise<never>(() => {})

const zmq = jest.spyOn(NodeService, 'sendZMQ')
const lookUp = jest.spyOn(NodeService, 'verifyProductCode')
const signIn = jest.spyOn(NodeService, 'authFirebase')
const sendKey = jest.spyOn(NodeApi, 'updateValidatorKey')
const stake = jest.spyOn(NodeApi, 'requestStake')
const onNext = jest.fn()

const lines = (run: SetupRun) => run.getState().steps.map(({ name }) => name)
/**
 * The version check and the Wi-Fi details both go through sendZMQ; only messages with a `wpa`
 * value count as a hand-over.
 */
const handOvers = () => zmq.mock.calls.map(([message]) => message as Record<string, unknown>).filter(({ wpa }) => wpa)
/**
 * Advances one hour of fake time while the work runs. Awaiting the work first would hang, as its
 * pauses need the clock to move; the longest polling, 18 tries with 10 seconds between, fits in
 * easily.
 */
const toTheEnd = (work: Promise<unknown>) => Promise.all([work, jest.advanceTimersByTimeAsync(3_600_000)])

/**
 * Mounting matters even with an empty listener: without one, isMounted() is false and the wizard
 * stops before the hand-over.
 */
const start = () => {
  const { run, press } = createWifiSetup({ qrCode: 'QN-1', hotspotSSID: 'Node-1', account, onNext })
  return { run, press, leave: run.mount(() => {}) }
}

beforeEach(async () => {
  jest.useFakeTimers()
  // This drops the recorded calls but not the implementations, so the answers that tests replace
  // are set again below.
  jest.clearAllMocks()
  jest.spyOn(console, 'debug').mockImplementation()
  jest.spyOn(NodeApi, 'trackLog').mockResolvedValue(null)
  // Rejects in every test, which shows that a failed renaming does not disturb a setup.
  jest.spyOn(NodeApi, 'updateProduct').mockRejectedValue(new Error('Nobody minds'))
  jest.mocked(apiProbeInternet).mockResolvedValue()
  zmq.mockResolvedValue('{}')
  lookUp.mockImplementation(async verify_code => ({ ...product, verify_code }))
  signIn.mockResolvedValue('uid-1')
  sendKey.mockResolvedValue(true)
  stake.mockResolvedValue({ status: 1, data: { PaymentAddress: 'address-1', Commission: 1 } })
  // The phone starts on Home, so the wizard's first connectToWifi returns without a join and the
  // first join requested is the hotspot's.
  Object.assign(fakeWifi, { current: 'Home', networks: { Home: HOME.password, 'Node-1': nodeDevice.hotspotPassword } })
  fakeSsh.commands = []
  // The hand-over message can't be built without a stored token.
  await LocalStore.saveUserInfo(JSON.stringify({ id: 7, token: 'access-token', refresh_token: 'refresh-token' }))
  await LocalStore.saveListDevices([])
  await LocalStore.saveVerifyCode('')
})
afterEach(() => jest.useRealTimers())

describe('the setup', () => {
  test('stakes the device once, takes the phone home, and logs no secret', async () => {
    // The device echoes all it was sent. Its reply is logged, so secrets would show in the steps
    // if the log filter missed them.
    zmq.mockImplementation(async message => JSON.stringify({ echo: Object.values(message!).join(' ') }))
    const { run, press } = start()
    // The second press comes while the run is still going and is dropped, hence the single
    // hand-over and stake below.
    await toTheEnd(Promise.all([press(HOME), press(HOME)]))

    expect(handOvers()).toEqual([expect.objectContaining({ ssid: "'Home'", token: 'access-token', user_id: 7 })])
    expect(sendKey).toHaveBeenCalledWith('QN-1', 'validator-1')
    expect(fakeSsh.commands).toHaveLength(1)
    expect(stake).toHaveBeenCalledTimes(1)
    expect(onNext).toHaveBeenCalledTimes(1)
    expect(fakeWifi.current).toBe('Home')
    expect(await LocalStore.getListDevices()).toMatchObject([
      { product_id: 'product-1', product_name: 'QN-1', minerInfo: { qrCodeDeviceId: 'QN-1', Commission: 1 } },
    ])
    expect(JSON.stringify(run.getState().steps)).not.toMatch(/home-secret|access-token|refresh-|validator-1|unique-id/)
  })

  test('a late answer of the device does not offer a finished setup for resuming', async () => {
    // The first answer is for the version check, and this one makes the setup skip the validator
    // key. The second, for the Wi-Fi details, comes after 3900 ms, when the stake is already
    // through; keepCode must then see isStaked() and store nothing.
    zmq.mockResolvedValueOnce('{"value":1}')
    zmq.mockImplementationOnce(() => new Promise(done => setTimeout(() => done('ok'), 3900)))
    await toTheEnd(start().press(HOME))
    expect(sendKey).not.toHaveBeenCalled()
    expect(onNext).toHaveBeenCalled()
    expect(await LocalStore.getVerifyCode()).toBeFalsy()
  })

  const FAILED = 'Could not setup Node Wi-Fi'
  // Each row holds what to spoil, a part of the expected log, and whether only the QR code can
  // help. For the wrong password the phone must also be off Home, or no join would be tried. The
  // hanging join hits the hotspot, the first one requested.
  test.each<[string, () => unknown, string, boolean]>([
    ['a wrong password', () => (fakeWifi.current = fakeWifi.networks.Home = 'other'), 'Could not automatically', true],
    ['no internet', () => jest.mocked(apiProbeInternet).mockRejectedValue('down'), 'internet unavailable', false],
    ['no hotspot', () => delete fakeWifi.networks['Node-1'], FAILED, false],
    [
      'a join that hangs',
      () => jest.spyOn(WifiManager, 'connectToProtectedSSID').mockImplementationOnce(never),
      FAILED,
      false,
    ],
    ['a silent device', () => zmq.mockResolvedValue(undefined), FAILED, false],
    ['a key that is never taken', () => sendKey.mockImplementation(never), 'Validator key not yet sent', false],
    ['a device that never reports', () => lookUp.mockResolvedValue(undefined), 'Could not verify device code', true],
    ['a refused device', () => lookUp.mockResolvedValue({ ...product, status: 0 }), 'Unable to verify Node', true],
    ['a channel that refuses', () => signIn.mockRejectedValue('no'), 'Unable to authenticate firebase', false],
    ['an empty stake answer', () => stake.mockResolvedValue({ status: 0, data: undefined }), 'did not confirm', false],
    ['a stake answer of another shape', () => stake.mockResolvedValue({} as never), 'did not confirm', false],
    ['a silent stake service', () => stake.mockImplementation(never), 'Stake request not yet sent', false],
  ])('ends with a way on after %s', async (_, spoil, line, backToQRCode) => {
    spoil()
    const { run, press } = start()
    await toTheEnd(press(HOME))
    expect(lines(run).join('\n')).toContain(line)
    // With `loading` and `running` both false, the next press is accepted again.
    expect(run.getState()).toMatchObject({ loading: false, running: false, backToQRCode })
    expect(onNext).not.toHaveBeenCalled()
  })

  test('a retry hands over the same network and code, whatever the form holds by then', async () => {
    const { press } = start()
    signIn.mockRejectedValue('no')
    await toTheEnd(press(HOME))
    signIn.mockResolvedValue('uid-1')
    // The failed run queued "setupNode" last, so this press takes the network that was checked
    // before and ignores the form. The code stays the same because its date is fixed when the
    // setup is created.
    await toTheEnd(press({ ssid: 'Node-1', password: '' }))
    expect(handOvers()).toEqual([handOvers()[0], handOvers()[0]])
    expect(onNext).toHaveBeenCalledTimes(1)
  })

  test('a failed stake is retried alone, and one that could not be stored is not asked for again', async () => {
    const { press } = start()
    stake.mockRejectedValueOnce(new Error('Busy'))
    await toTheEnd(press(HOME))
    // The stake succeeds on this second press and is remembered; only storing the node fails. The
    // third press therefore skips the request, which gives one hand-over, two stake calls and one
    // onNext.
    jest.spyOn(LocalStore, 'updateDevice').mockRejectedValueOnce(new Error('The disk is full'))
    await toTheEnd(press(HOME))
    expect(onNext).not.toHaveBeenCalled()
    await toTheEnd(press(HOME))
    expect([handOvers().length, stake.mock.calls.length, onNext.mock.calls.length]).toEqual([1, 2, 1])
    expect(await LocalStore.getListDevices()).toHaveLength(1)
  })
})

describe('resuming', () => {
  // Status 0 means that the vendor refuses the device, so nothing is offered, yet the stored code
  // stays in both cases.
  test.each([
    [1, 'phone.1'],
    [0, undefined],
  ])('is offered for a device of status %d: %s', async (status, offered) => {
    await LocalStore.saveVerifyCode('phone.1')
    lookUp.mockResolvedValue({ ...product, verify_code: 'phone.1', status })
    expect(await getPendingSetup()).toBe(offered)
    expect(await checkIfVerifyCodeIsExisting()).toEqual({ showModal: !!offered, verifyProductCode: offered ?? '' })
    expect(await LocalStore.getVerifyCode()).toBe('phone.1')
  })

  const resume = async (code: string) => {
    const { run, press } = createResumeSetup(code, onNext)
    run.mount(() => {})
    await toTheEnd(press())
    return run
  }

  test('finishes a setup that was left while it waited, with the account of that setup', async () => {
    // An account left from another device. The setup of QN-1 has to overwrite it, or the resumed
    // stake would go out for QN-2.
    await LocalStore.saveAccountWithQRCode({ ...account, name: 'QN-2', PaymentAddress: 'address-2' })
    lookUp.mockResolvedValueOnce(undefined)
    const { press, leave } = start()
    // Leaves during the 10-second pause after the first empty look-up, so no second one follows.
    setTimeout(leave, 9000)
    await toTheEnd(press(HOME))
    expect(lookUp).toHaveBeenCalledTimes(1)

    const run = await resume((await LocalStore.getVerifyCode())!)
    expect(lines(run).at(-1)).toBe('Success! Stake request sent')
    expect(stake.mock.calls).toEqual([
      [expect.objectContaining({ qrCodeDeviceId: 'QN-1', PaymentAddress: 'address-1' })],
    ])
    expect(await LocalStore.getVerifyCode()).toBeFalsy()
  })

  test('"already staked" completes it with the record that the service has, and not without one', async () => {
    // The stake gives no record here, so the device is looked up by its code. The first look-up
    // finds nothing and the setup stays unfinished; the second press finds the record and
    // completes it.
    stake.mockRejectedValue(new Error('This key is already staked'))
    const found = { ProductID: 'product-1', PaymentAddress: 'address-1', Commission: 1 } as QrCodeInfo
    const info = jest.spyOn(NodeService, 'getInfoByQrCode').mockResolvedValueOnce(undefined).mockResolvedValue(found)
    await LocalStore.saveAccountWithQRCode(account)
    const { run, press } = createResumeSetup('phone.1', onNext)
    run.mount(() => {})
    await toTheEnd(press())
    expect(lines(run).at(-1)).toMatch('not on your list yet')
    expect(onNext).not.toHaveBeenCalled()

    await toTheEnd(press())
    expect(onNext).toHaveBeenCalledTimes(1)
    expect(info).toHaveBeenLastCalledWith('QN-1')
    expect(await LocalStore.getListDevices()).toMatchObject([
      { product_id: 'product-1', product_name: 'QN-1', minerInfo: { PaymentAddress: 'address-1' } },
    ])
  })

  test.each([
    ['phone.1', 12],
    ['', 0],
  ])('gives the button back when the code "%s" leads nowhere', async (code, tries) => {
    lookUp.mockResolvedValue(undefined)
    expect((await resume(code)).getState()).toMatchObject({ loading: false, running: false, finished: false })
    // The 12 is the number of tries that the resumed setup allows for its polling.
    expect(lookUp).toHaveBeenCalledTimes(tries)
  })
})
