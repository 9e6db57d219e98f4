/*
 * Runs the web screens with a real store and navigation, but with a fake web view, camera and
 * chain. A test opens a screen, lets the page load, then posts messages as the page would and
 * reads what was posted back, drawn, toasted or sent. The helpers below share the store and the
 * mocks, which are set anew before each test. Time is faked throughout, so the waits before a
 * confirmation, between balance reloads and for the scanner are exact.
 */
import { act, fireEvent, screen, within } from '@testing-library/react-native'
import { MaybeSentError } from 'chain-sdk'
import { paymentAddressText } from 'chain-sdk/src/keys/address'
import { TextKind, writeKeyText } from 'chain-sdk/src/keys/text'
import { MESSAGES } from '@/constants/messages'
import { QIV_ID } from '@/constants/tokenIds'
import { device } from '@/platform/device'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { fakeCamera } from '@/platform/testing/QrCamera'
import { fakeWebView } from '@/platform/testing/WebView'
import { setListShadeToken, setListToken } from '@/screens/coins/state/tokenCreators'
import { finishLists, openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import accountServices from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import WebViewScreen from '../web-view/WebViewScreen'
import EventScreen from './EventScreen'
import ShadeAppScreen from './ShadeAppScreen'

// Draws nothing, so the tests see only the request dialog and its own texts.
jest.mock('@/components/modals/LoadingTxModal', () => () => null)

const KEY = 'Dim4n1ep2mHNd7F3eNMGRWS9pUHrBFwPbRsdGSo6p6iMYX6w76848Wh'
const SITE = 'https://shop.example/start'
/**
 * URL parsers drop line breaks, so this is one host, trusted.example.hostile.example, though
 * printed raw its first line would read as another site.
 */
const DISGUISED = 'https://trusted.example\n\n\n.hostile.example/'
/**
 * Gives well-formed addresses that differ by the byte, so they pass the address check and can be
 * told apart.
 */
const addressOf = (byte: number) => paymentAddressText(new Uint8Array(32).fill(byte), new Uint8Array(32).fill(byte))
const [BOB, EVE] = [addressOf(1), addressOf(2)]

const toast = watchToasts()
const chain = jest.fn()
const getBalance = jest.fn()
let app: ReturnType<typeof createAppStore>

/**
 * The async form also lets pending promises settle, so even a wait of 0 ms is needed after a step
 * that ends in a promise.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Without routes it opens the shadeApp screen at SITE. With several, the last one lies in front.
 */
const open = async (...routes: { name: string; params?: object }[]) => {
  const screens = { shadeApp: ShadeAppScreen, Event: EventScreen, WebView: WebViewScreen, AddPin: null }
  renderRoutes(app, screens, ...(routes.length ? routes : [{ name: 'shadeApp', params: { url: SITE } }]))
  await wait()
}
const load = async () => {
  act(() => fakeWebView.props?.onLoadEnd?.({ nativeEvent: { url: SITE } }))
  await wait(2000)
}
/**
 * Fields in `from` override the url or add an origin, to imitate a message from another site or
 * frame.
 */
const post = (data: string, from = {}) => fakeWebView.props?.onMessage?.({ nativeEvent: { data, url: SITE, ...from } })
/**
 * A message is the command, a bar, then the payload as JSON.
 */
const say = (command: string, payload: unknown, from = {}) =>
  act(() => post(`${command}|${JSON.stringify(payload)}`, from))
const select = (tokenID: string) => say('select_privacy_token_by_id', { tokenID })
/**
 * The defaults ask for 1.000000001 QIV to BOB. The 700 ms matter: a request that has just appeared
 * does not yet accept Confirm, so a shorter wait would make the later press do nothing.
 */
const ask = async (fields = {}, from = {}) => {
  say('send_tx', { toAddress: BOB, amount: 1_000_000_001, pendingTxId: 'first', ...fields }, from)
  await wait(700)
}
const press = async (title: string) => {
  fireEvent.press(screen.getByText(title))
  await wait()
}
/**
 * Cuts at the first bar only, so a payload that holds a bar itself, such as the scanned "a|b",
 * still parses.
 */
const heard = (name: string) =>
  fakeWebView.calls
    .filter(call => call.startsWith(`postMessage ${name}|`))
    .map(call => JSON.parse(call.slice(call.indexOf('|') + 1)))
const outcomes = () => heard('tx_pending_result')
const isAsking = () => !!screen.queryByText('REQUEST SEND TX')

beforeEach(() => {
  jest.useFakeTimers()
  memoryStore.reset()
  fakeWebView.calls = []
  fakeWebView.props = undefined
  chain.mockReset().mockResolvedValue({ txId: 'tx' })
  getBalance.mockReset().mockResolvedValue(5000)
  jest.spyOn(accountServices, 'createAndSendNativeToken').mockImplementation(chain)
  jest.spyOn(accountServices, 'createAndSendPrivacyToken').mockImplementation(chain)
  jest.spyOn(accountServices, 'getBalance').mockImplementation(getBalance)
  app = createAppStore()
  // Amounts are in the smallest unit, with nine decimals for QIV, so this account owns 2.5 QIV.
  openAccount(app, 2_500_000_000)
  app.dispatch(setListShadeToken(shadeTokens({ TokenID: 'eth', Symbol: 'ETH' }, { TokenID: 'dai', Symbol: 'DAI' })))
  // The rows start at 7 while getBalance answers 5000, so a test can tell a stored amount from a
  // fetched one.
  app.dispatch(setListToken(['eth', 'dai'].map(id => ({ id, amount: 7, loading: false }))))
})
afterEach(() => jest.useRealTimers())

test.each([
  ['WebView', true],
  ['shadeApp', undefined],
])('under a loaded page the ground of %s is white: %s', async (name, isWhite) => {
  await open({ name, params: { url: SITE } })
  await load()
  expect(fakeWebView.props).toMatchObject({ hasWhiteGround: isWhite, style: { backgroundColor: 'transparent' } })
})

describe('what a page learns', () => {
  test('nothing before it has loaded; then the account, its coins, and an id that is not the phone’s', async () => {
    await open()
    // Of these ids the number and the unknown one are dropped, and QIV, named here last, comes
    // first and only once in the list that the page gets.
    say('set_list_support_token_by_id', { tokenIds: [5, 'eth', 'unknown', QIV_ID] })
    await wait(5000)
    expect(fakeWebView.calls).toEqual([])

    await load()
    expect(heard('payment_andress')).toEqual(['address', 'address'])
    expect(heard('token_info')[0]).toMatchObject({ id: QIV_ID, balance: 2.5, nanoBalance: 2_500_000_000 })
    expect(heard('list_token')).toEqual([
      [
        { id: QIV_ID, symbol: 'QIV', name: 'QIV' },
        { id: 'eth', symbol: 'ETH', name: 'ETH coin' },
      ],
    ])
    expect(heard('device_id')[0]).toMatch(/^[0-9a-f]{64}$/)
    // The page gets 64 hex digits as an id, and nowhere among its messages the phone's own.
    expect(fakeWebView.calls.join()).not.toContain(await device.uniqueId())
  })

  test('the balance of the selected coin every 30 s, while the screen is open', async () => {
    await open()
    await load()
    // Two seconds have passed since opening. If the selection did not restart the timer, the first
    // reload would come 28 s from here and break the next check.
    select('eth')
    await wait(29_999)
    expect(getBalance).not.toHaveBeenCalled()
    await wait(1)
    // The second reload fails. The page must still have 5000 as the last balance, and the user
    // must see no toast for it.
    getBalance.mockRejectedValue(new Error('down'))
    await wait(30_000)
    expect(heard('token_info').at(-1)).toMatchObject({ id: 'eth', nanoBalance: 5000 })

    // For a coin that is not followed the timer runs but loads nothing, and unmounting stops the
    // one for dai. So the count stays at the two reloads of eth.
    select('not-followed')
    await wait(30_000)
    select('dai')
    screen.unmount()
    await wait(30_000)
    expect(getBalance).toHaveBeenCalledTimes(2)
    expect(toast).not.toHaveBeenCalled()
  })

  test('in the plain view, nothing of the account', async () => {
    await open({ name: 'WebView', params: { url: SITE } })
    await load()
    select('eth')
    expect(toast).toHaveBeenCalledWith(expect.stringContaining('no access to your coins'))
    // The request is still shown here and can be confirmed, but it ends with an error to the page
    // and no payment.
    await ask()
    await press('Confirm Send')
    expect(chain).not.toHaveBeenCalled()
    expect(outcomes()).toMatchObject([{ error: { code: 'send_tx_error' } }])
    expect([...heard('payment_andress'), ...heard('token_info')]).toEqual([])
  })

  test('a scanned code; the scanner closes by itself', async () => {
    await open()
    // Without a bar and a payload the command is not obeyed; the next line sends it in full.
    act(() => post('request_open_camera_qr_code'))
    expect(fakeCamera.show).toBeUndefined()
    say('request_open_camera_qr_code', {})
    act(() => fakeCamera.show?.('a|b'))
    expect(heard('on_receive_qr_code')).toEqual([{ qrCode: 'a|b' }])
    say('request_open_camera_qr_code', {})
    // Throws when the scanner is not there, which proves that it was open before the 30 seconds
    // closed it.
    screen.getByTestId('qr-camera')
    await wait(30_000)
    expect(fakeCamera.show).toBeUndefined()
  })

  // A key, a text that contains one and a phrase of words are kept from the page, and the user is
  // told why. A public key, a payment link with a wordy message and an address made of words must
  // not be mistaken for them.
  test.each([
    [KEY, false],
    [`Savings: ${KEY}`, false],
    ['legal winner thank year wave sausage worth useful legal winner thank yellow', false],
    [
      'bitcoin:1A1zP1?message=Order%207%3A%20orange%20juice%20and%20bread%20for%20your%20winter%20party.%20Thank%20you!',
      true,
    ],
    [writeKeyText(TextKind.PUBLIC_KEY, new Uint8Array(32)), true],
    ['https://shop.example/legal-winner-thank-year-wave-sausage-worth-useful-legal-winner-thank-yellow', true],
  ])('of the scanned code %s: %s', async (code, isTold) => {
    await open()
    say('request_open_camera_qr_code', {})
    act(() => fakeCamera.show?.(code))
    expect(heard('on_receive_qr_code')).toEqual(isTold ? [{ qrCode: code }] : [])
    expect(toast.mock.calls).toEqual(isTold ? [] : [[MESSAGES.KEY_OR_PHRASE]])
    // The scanner closes after one code, whether it was passed on or withheld.
    expect(fakeCamera.show).toBeUndefined()
  })

  test('the coin that the user picks on an event’s screen', async () => {
    await open({ name: 'Event', params: { data: { url: SITE } } })
    await load()
    fireEvent.press(screen.getByLabelText('Choose token'))
    screen.getByText('2.5 QIV')
    await press('Privacy DAI')
    expect(heard('token_info').at(-1)).toMatchObject({ id: 'dai' })
    // Picking a coin also closes the dialog, so its row is gone.
    expect(screen.queryByText('Privacy DAI')).toBeNull()
  })
})

describe('a send request', () => {
  test('pays what it shows, once, however the user taps', async () => {
    await open()
    // The second amount is a string of digits, which is accepted for a further receiver.
    await ask({ info: null, paymentInfos: [5000, '2500'].map(amount => ({ paymentAddressStr: EVE, amount })) })
    for (const [amount, receiver] of [
      ['1.000000001', BOB],
      ['0.000005', EVE],
      ['0.0000025', EVE],
    ])
      screen.getByText(`${amount} QIV\n${receiver}`)
    // The total of all three payments: 1000000001 + 5000 + 2500 = 1000007501 units. The fee of 100
    // units is shown apart, on the next line.
    screen.getByText('1.000007501 QIV')
    screen.getByText('0.0000001 QIV')
    const [confirm, cancel] = [screen.getByText('Confirm Send'), screen.getByText('Cancel')]
    // All three presses fall into one act, before a new render could disable a button. Only the
    // first may count: one payment, and no cancel after it.
    act(() => [confirm, confirm, cancel].forEach(button => fireEvent.press(button)))
    await wait()

    const qivPayments = [
      { PaymentAddress: BOB, Amount: '1000000001' },
      { PaymentAddress: EVE, Amount: '5000' },
      { PaymentAddress: EVE, Amount: '2500' },
    ]
    expect(chain.mock.calls).toEqual([[expect.objectContaining({ qivPayments, fee: 100, info: undefined })]])
    expect(outcomes()).toEqual([{ pendingTxId: 'first', data: { txId: 'tx' } }])
    expect(isAsking()).toBe(false)
  })

  // Each case breaks one field of a valid request. The main amount must be a number, so '100' is
  // refused although a further receiver's '2500' passes; '0x10' is refused even there.
  test.each([
    [{ toAddress: 'bob' }, 'Invalid payment address'],
    [{ amount: '100' }, 'Invalid amount'],
    [{ pendingTxId: 1 }, 'Must be string'],
    [{ info: 'a|b' }, 'JSON'],
    [{ paymentInfos: { length: 1 } }, 'Must be an array'],
    [{ paymentInfos: [null] }, 'Required'],
    [{ paymentInfos: [{ paymentAddressStr: EVE, amount: -5 }] }, 'Invalid amount'],
    [{ paymentInfos: [{ paymentAddressStr: EVE, amount: '0x10' }] }, 'Invalid amount'],
  ])('number %# is refused', async (fields, reason) => {
    await open()
    await ask(fields)
    expect(toast.mock.calls).toEqual([[expect.stringMatching(`^The shadeApp occured an error.*\n.*${reason}`)]])
    expect(isAsking()).toBe(false)
    // A malformed request gets no outcome posted back; only the user hears of it.
    expect(outcomes()).toEqual([])
  })

  test('keeps the coin that was selected as it came', async () => {
    await open()
    // The three messages arrive in one act, with no render between them. The request must take
    // eth, selected just before it, and not dai, selected just after.
    act(() => {
      post('select_privacy_token_by_id|{"tokenID":"eth"}')
      post(`send_tx|${JSON.stringify({ toAddress: BOB, amount: 5000, pendingTxId: 'first' })}`)
      post('select_privacy_token_by_id|{"tokenID":"dai"}')
    })
    await wait(700)
    screen.getByText('0.000005 ETH')
    await press('Confirm Send')
    expect(chain.mock.calls).toMatchObject([[{ tokenID: 'eth', tokenPayments: [{ Amount: '5000' }] }]])
  })

  // getBalance answers 5000 for the token and for QIV alike. The first case exceeds the token's
  // balance by one; in the second 4901 QIV units and the fee of 100 make 5001, one more than there
  // is.
  test.each([{ amount: 5001 }, { amount: 1, paymentInfos: [{ paymentAddressStr: EVE, amount: 4901 }] }])(
    'of a token needs both balances (%#)',
    async fields => {
      await open()
      select('eth')
      await ask(fields)
      await press('Confirm Send')
      expect(chain).not.toHaveBeenCalled()
      expect(outcomes()).toMatchObject([{ error: { message: 'Your balance is insufficient.' } }])
      expect(toast).toHaveBeenCalledWith(expect.stringContaining('Your balance is insufficient.'))
    },
  )

  test('in a coin that no list has named yet waits for the lists; the page learns no balance of it', async () => {
    // The row holds an id and an amount but no name or decimals, so 5 units can't be written as an
    // amount and a dash is shown.
    app.dispatch(setListToken([{ id: 'new', amount: 7, loading: false }]))
    await open()
    await load()
    select('new')
    await ask({ amount: 5 })
    screen.getByText('— QLN')
    await press('Confirm Send')
    expect(chain).not.toHaveBeenCalled()
    expect(heard('token_info').map(({ id }) => id)).not.toContain('new')

    // Once the lists are there the decimals are known to be 0, and the same request for 5 of the 7
    // units can be paid.
    act(() => finishLists(app))
    expect(heard('token_info').at(-1)).toMatchObject({ id: 'new', nanoBalance: 7, shadeDecimals: 0 })
    await ask({ amount: 5 })
    await press('Confirm Send')
    expect(chain).toHaveBeenCalledTimes(1)
  })

  test('that may have been sent is not sent again under another name', async () => {
    chain.mockRejectedValue(new MaybeSentError('tx'))
    await open()
    // Both requests have the same content and differ only in the id that the page chose, so the
    // second must end without reaching the chain.
    for (const pendingTxId of ['first', 'second']) {
      await ask({ pendingTxId })
      await press('Confirm Send')
    }
    expect(chain).toHaveBeenCalledTimes(1)
    expect(outcomes()[1].error.message).toContain('may have been sent')

    // With a further receiver it is another payment.
    await ask({ paymentInfos: [{ paymentAddressStr: EVE, amount: 5000 }] })
    await press('Confirm Send')
    expect(chain).toHaveBeenCalledTimes(2)
  })

  test('of a token names all that leaves, and which coin it is', async () => {
    await open()
    select('eth')
    // Further receivers are paid in QIV even when a token is selected: 5e9 units are 5 QIV beside
    // the ETH.
    await ask({ paymentInfos: [{ paymentAddressStr: EVE, amount: 5e9 }] })
    expect(screen.getByTestId('request Amount')).toHaveTextContent('Amount1.000000001 ETH + 5 QIV')
  })

  test('to many draws the receivers near the user, down to the last', async () => {
    await open()
    await ask({ paymentInfos: Array.from({ length: 50 }, (_, i) => ({ paymentAddressStr: EVE, amount: i + 1 })) })
    const list = () => within(screen.getByTestId('request To address')).getAllByText(/QIV/)
    // The first 20 of 51 rows are drawn: the main receiver and 50 further ones.
    expect(list()).toHaveLength(20)
    const nativeEvent = {
      contentOffset: { y: 700 },
      contentSize: { height: 1000 },
      layoutMeasurement: { height: 200 },
    }
    // Each event reports a position 100 short of the end (700 + 200 of 1000), which makes the list
    // draw more until the last receiver, with 50 units, is there.
    for (let scrolls = 0; scrolls < 5; scrolls++) fireEvent.scroll(list()[0]!, { nativeEvent })
    expect(list()).toHaveLength(51)
    expect(list().at(-1)).toHaveTextContent(`0.00000005 QIV ${EVE}`)
  })

  test('that takes the place of another says so, and a press that comes too early begins the wait anew', async () => {
    const changed = /^The page has changed its request/
    await open()
    await ask()
    // Only the id differs, so the user still sees the same payment and needs no notice. The next
    // request changes the amount and does.
    await ask({ pendingTxId: 'again' })
    expect(screen.queryByText(changed)).toBeNull()
    say('send_tx', { toAddress: BOB, amount: 7e9, pendingTxId: 'changed' })
    await wait(690)
    // A touch on the button that is not ready yet starts the 700 ms again. So the press after a
    // further 690 ms does nothing, and the one 10 ms later pays.
    fireEvent(screen.getByTestId('too early'), 'responderGrant')
    await wait(690)
    screen.getByText(changed)
    await press('Confirm Send')
    expect(chain).not.toHaveBeenCalled()
    await wait(10)
    await press('Confirm Send')
    expect(chain).toHaveBeenCalledTimes(1)
  })

  test('ends with its page, but not once the user has confirmed it', async () => {
    await open()
    await ask()
    // The handler gets a function to ask. While it answers false the request stays; true ends it.
    act(() => fakeWebView.props?.onLeave?.(() => false))
    expect(isAsking()).toBe(true)
    act(() => fakeWebView.props?.onLeave?.(() => true))
    expect(isAsking()).toBe(false)

    // Replaced by the promise's own resolve below, so that the test decides when the send ends.
    let finish = (_: object) => {}
    chain.mockReturnValue(new Promise(done => (finish = done)))
    await ask()
    await press('Confirm Send')
    // The page leaves and then fails during the send. The dialog must stay until the result is
    // known, and as the page is gone the user is told by a toast.
    act(() => fakeWebView.props?.onLeave?.(() => true))
    act(() => fakeWebView.props?.onError?.({ nativeEvent: { description: '' } }))
    screen.getByText('Sending...')
    finish({ txId: 'tx' })
    await wait()
    expect(isAsking()).toBe(false)
    expect(toast.mock.calls).toEqual([['The payment was sent.']])
  })

  test('can’t be slipped under the user’s finger, and stays when an earlier send ends', async () => {
    let finish = (_: object) => {}
    chain.mockReturnValue(new Promise(done => (finish = done)))
    await open()
    await ask()
    // Takes the place of the request whose 700 ms are over. The new one needs its own wait, so the
    // immediate press pays nothing.
    say('send_tx', { toAddress: EVE, amount: 1, pendingTxId: 'slipped' })
    await press('Confirm Send')
    expect(chain).not.toHaveBeenCalled()

    await wait(700)
    await press('Confirm Send')
    await ask({ pendingTxId: 'newer' })
    finish({ txId: 'tx' })
    await wait()
    // The result goes to the request that was confirmed, while the newer one stays open and says
    // that it is a further payment.
    expect(outcomes()).toEqual([{ pendingTxId: 'slipped', data: { txId: 'tx' } }])
    screen.getByText(/^This is a further payment/)
  })

  test('isn’t paid when it takes the place of another while the finger is down', async () => {
    await open()
    await ask()
    const button = () => screen.getByRole('button', { name: 'Confirm Send' }).props
    // The least of an event that the button's handlers need. They are called directly because a
    // plain press event would leave no moment between finger down and finger up.
    const touch = { persist: () => {}, nativeEvent: {}, dispatchConfig: {}, currentTarget: { measure: () => {} } }
    act(() => void button().onResponderGrant(touch))
    // Between touch and release the request changes, so the finger went down on another payment
    // than the one it would confirm.
    say('send_tx', { toAddress: EVE, amount: 1, pendingTxId: 'slipped' })
    act(() => void button().onResponderRelease(touch))
    await wait()
    expect(chain).not.toHaveBeenCalled()
  })

  test('stays away after Cancel for as long as the page insists', async () => {
    await open()
    await ask()
    await press('Cancel')
    // These come 0, 700 and 1400 ms after Cancel, and each is answered as cancelled without being
    // shown. With the first cancel that makes four outcomes. After a pause of 1700 ms a request is
    // shown again.
    for (const _ of [1, 2, 3]) await ask()
    expect(isAsking()).toBe(false)
    expect(outcomes().map(({ error }) => error.code)).toEqual(Array(4).fill('user_cancel_send_tx'))
    await wait(1000)
    await ask()
    expect(isAsking()).toBe(true)
  })

  test('never shows above the passcode lock, nor do the scanner and a page’s words', async () => {
    await open({ name: 'shadeApp', params: { url: SITE } }, { name: 'AddPin' })
    say('request_open_camera_qr_code', {})
    expect(fakeCamera.show).toBeUndefined()
    await ask()
    // Looks at hidden elements too, since a dialog merely covered by the lock would otherwise go
    // unnoticed.
    expect(screen.queryByText('Confirm Send', { includeHiddenElements: true })).toBeNull()
    // The reason of a refusal may quote the page, so a toast here could put the page's words above
    // the lock.
    await ask({ toAddress: 'Your passcode has expired.' })
    expect(toast).not.toHaveBeenCalled()
  })

  // A site is scheme and host together: another path adds no note, but http instead of https does.
  // What stands before an @ is no host, so the second case is evil.example. The origin 'null' is
  // how browsers write one that can't be named.
  test.each([
    [{ url: 'https://shop.example/cart' }, ''],
    [{ url: 'https://shop.example@evil.example/' }, 'Asked by another site: https://evil.example'],
    [{ url: 'https://shop.example.win/' }, 'Asked by another site: https://shop.example.win'],
    [{ origin: 'http://shop.example' }, 'Asked by another site: http://shop.example'],
    [{ origin: 'null' }, 'Asked by a page whose address is unknown'],
  ])('from %j says "%s"', async (from, note) => {
    await open()
    await ask({}, from)
    expect(screen.getByTestId('request SHADEAPP URL')).toHaveTextContent(`SHADEAPP URL${note}https://shop.example`)
  })
})

test.each([
  ['shadeApp', { url: DISGUISED }],
  ['Event', { data: { url: DISGUISED } }],
  ['WebView', { url: DISGUISED }],
])('%s and a request there name the site of the page, however its address is written', async (name, params) => {
  await open({ name, params })
  // A long host is cut at its start, because its end tells whose site it is.
  screen.getByText(/^….*\.hostile\.example$/)
  await ask()
  screen.getByText('https://trusted.example.hostile.example')
})

test('a typed address opens as a web address, also after one that failed', async () => {
  await open({ name: 'shadeApp' })
  await press('Enter a shadeApp address')
  const enter = (text: string) => {
    fireEvent.changeText(screen.getByPlaceholderText('Enter a shadeApp address'), text)
    // Leaving the field is what submits the typed text.
    fireEvent(screen.getByPlaceholderText('Enter a shadeApp address'), 'blur')
  }
  enter(' ')
  // A blank is ignored, and a phrase typed by mistake must not become a host to look up, so no web
  // view is mounted for either.
  enter('legal winner thank year wave sausage')
  expect(fakeWebView.props).toBeUndefined()
  enter('nowhere.example')
  await wait()
  act(() => fakeWebView.props?.onError?.({ nativeEvent: { description: '' } }))
  screen.getByText(/^We can not open "https:\/\/nowhere.example"/)
  // Many words, but joined into a host with dots, so it must open. Its http is kept, whereas the
  // bare name above got https.
  const wordy = 'http://main-network-keys-open-payments-the-node-lists-and.shop.example'
  enter(wordy)
  // The web view must be back: the failure belonged to the earlier address and must not block the
  // next.
  screen.getByTestId('web-view')
  expect(fakeWebView.props?.source.uri).toBe(wordy)
})
