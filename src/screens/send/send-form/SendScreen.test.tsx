import { act, fireEvent, screen } from '@testing-library/react-native'
import { Keyboard, Text } from 'react-native'
import * as sdk from 'chain-sdk'
import { CONSTANT_KEYS } from '@/constants/keys'
import { MESSAGES } from '@/constants/messages'
import { QIV_ID } from '@/constants/tokenIds'
import { fakeClipboard } from '@/platform/testing/clipboard'
import { answerRequests, type Answer } from '@/platform/testing/http'
import { memoryStore } from '@/platform/testing/keyValueStore'
import {
  getBalanceFinish,
  getBalanceStart,
  setListShadeToken,
  setListToken,
  setToken,
} from '@/screens/coins/state/tokenCreators'
import { finishLists, openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import { actionToggleTestModeDecentralized } from '@/screens/settings/state/devSlice'
import { unShieldStorageDataSelector } from '@/screens/shield/state/unShieldSlice'
import { setListAccount } from '@/screens/wallet/state/account/accountActions'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { clearAllCaches } from '@/services/memoryCache'
import { NotStoredError } from '@/services/payOnce'
import { sessionHttp, setTokenHeader } from '@/services/sessionHttp'
import accountServices from '@/services/wallet/accountServices'
import { startConfig } from '@/startConfig'
import { createAppStore } from '@/store/testing/createAppStore'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { applyDecimalSeparator } from '@/utils/numbers/separators'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import SendScreen from './SendScreen'

jest.mock('@/services/wallet/paymentAddress', () => ({
  checkPaymentAddress: (text: string) => text.startsWith('quorlan-'),
  checkOldPaymentAddress: () => false,
}))
jest.mock('@/services/wallet/accountWallet', () => ({
  getAccountWallet: () => ({ handleCheckIsPortalToken: async ({ tokenID = '' }) => tokenID === 'btc' }),
}))
jest.mock('@/components/modals/LoadingTxModal', () => () => null)

const BOB = 'quorlan-address-of-bob'
const OUTSIDE = '0x00000000000000000000000000000000000000aa'
const OTHER = '0x00000000000000000000000000000000000000bb'
const COIN = 1_000_000_000

const COINS = shadeTokens(
  {
    TokenID: QIV_ID,
    Symbol: 'QIV',
    Type: 0,
    CurrencyType: 0,
    ListChildToken: [3, 8].map(type => ({
      TokenID: `qiv${type}`,
      Symbol: 'QIV',
      ShadeSymbol: 'pQIV',
      Type: 1,
      CurrencyType: type,
      ContractID: `contract${type}`,
    })),
  },
  { TokenID: 'eth', Symbol: 'ETH', Type: 0, CurrencyType: 1, ContractID: 'unused' },
  { TokenID: 'bnb', Symbol: 'BNB', Type: 0, CurrencyType: 7, ContractID: 'unused' },
  { TokenID: 'busd', Symbol: 'BUSD', CurrencyType: 8, ContractID: 'busd-contract' },
  { TokenID: 'xmr', Symbol: 'XMR', Type: 0, CurrencyType: 11 },
  { TokenID: 'btc', Symbol: 'BTC', Type: 0, CurrencyType: 2 },
)

type Body = Record<string, unknown>
const ok = (Result: unknown): Answer => ({ data: { Result } })
const quote = (body: Body, fees: object = { PrivacyFees: { Level1: 1500, Level2: 3000 } }) =>
  ok({ ID: 7, FeeAddress: 'fees', Address: `temporary-${body['PaymentAddress']}`, ...fees })

let service: Record<string, (body: Body) => Answer | Promise<Answer>>
let requests: [path: string, body: Body][]
let app: ReturnType<typeof createAppStore>
const chain = jest.fn()
const toast = watchToasts()

// Every test has a clock of its own, on which the doubt of an earlier one would still be on screen.
jest.mock('@/errors/doubtToast', () => ({
  ...jest.requireActual<object>('@/errors/doubtToast'),
  wouldHideDoubt: () => false,
}))

beforeEach(() => {
  jest.useFakeTimers()
  memoryStore.reset()
  clearAllCaches()
  applyDecimalSeparator('.')
  setTokenHeader('token')
  requests = []
  service = {
    'disable-function-configs': () => ok([]),
    'min-max-amount': () => ok([{ TokenID: 'eth', MinAmount: '0.002' }]),
    'ota/valid': () => ok(true),
    'estimate-fees': body => quote(body),
    'ota/generate': body => quote(body),
    'add-tx-withdraw': () => ok(true),
    'ota/update-fee': () => ok(true),
  }
  answerRequests(sessionHttp, ({ url = '', data }) => {
    const body = JSON.parse(data ?? '{}')
    requests.push([url, body])
    return Object.entries(service).find(([path]) => url.includes(path))?.[1](body)
  })
  chain.mockReset().mockImplementation(async (_name, { txHashHandler }) => {
    await txHashHandler?.({ txId: 'tx' })
    return { txId: 'tx' }
  })
  for (const name of [
    'createAndSendNativeToken',
    'createAndSendPrivacyToken',
    'createBurningRequest',
    'createBurningPegQIVRequest',
  ] as const)
    jest.spyOn(accountServices, name).mockImplementation((request: object) => chain(name, request))
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const rest = async () => {
  await pass(1500)
  await pass(200)
}

const AddressBook = () => <Text onPress={useNavigation().goBack}>Address book</Text>

const open = async (
  tokenId: string,
  { qiv = 5 * COIN, held = 2 * COIN, params = {} }: { qiv?: number | null; held?: number; params?: object } = {},
) => {
  app = createAppStore()
  openAccount(app, qiv)
  app.dispatch(setListShadeToken(COINS))
  finishLists(app)
  app.dispatch(
    setListToken(['eth', 'bnb', 'busd', 'xmr', 'btc', 'minted'].map(id => ({ id, amount: held, loading: false }))),
  )
  app.dispatch(setSelectedPrivacy(tokenId))
  const routes = { Send: SendScreen, Receipt: null, UnshieldPortal: null, FrequentReceivers: AddressBook }
  await renderRoutes(app, routes, { name: 'Send', params })
  await pass(0)
  await pass(200)
}

const field = (label: string) => screen.getByLabelText({ Amount: 'amount-input', To: 'address-input' }[label] ?? label)
const type = (label: string, text: string) => fireEvent.changeText(field(label), text)
const fill = async (amount: string, address: string) => {
  await type('Amount', amount)
  await type('To', address)
  await rest()
}
const button = () => screen.getByTestId('submit-btn')
const submit = async () => {
  await fireEvent.press(button())
  await pass(50)
}
const sent = (path: string) => requests.filter(([url]) => url.includes(path)).map(([, body]) => body)
const burns = () => unShieldStorageDataSelector(app.getState())[CONSTANT_KEYS.UNSHIELD_DATA_DECENTRALIZED]?.txs

describe('a send', () => {
  test.each([
    ['.', '0.29', 290_000_000],
    [',', '1,5', 1_500_000_000],
    [',', '1.5e-3', 1_500_000],
    ['.', '10000000.000000001', '10000000000000001'],
  ] as const)('with "%s" as separator, %s is paid to the unit', async (separator, amount, Amount) => {
    applyDecimalSeparator(separator)
    await open(QIV_ID, { qiv: 2e16 })
    await fill(amount, ` ${BOB} `)
    await submit()
    const qivPayments = [{ PaymentAddress: BOB, Amount, Message: '' }]
    expect(chain.mock.calls).toEqual([['createAndSendNativeToken', expect.objectContaining({ fee: 100, qivPayments })]])
    expect(field('Amount').props.value).toBe('')
    await pass(1000)
    expect(screen.getByText('Receipt')).toBeTruthy()
  })

  test.each([
    [QIV_ID, 'abc', 'Must be a number'],
    [QIV_ID, '1,5', 'Must be a number. Decimal separator: point (see Settings)'],
    [QIV_ID, '-1', 'Amount must be greater than 0.000000001 QIV'],
    [QIV_ID, '0.0000000001', 'Amount must be greater than 0.000000001 QIV'],
    [QIV_ID, '5', 'Max amount you can withdraw is 4.9999999 QIV'],
    ['minted', '1.5', 'Must be a integer number'],
  ])('refuses the amount: %#, %s', async (coin, amount, error) => {
    await open(coin)
    await fill(amount, BOB)
    await pass(1000)
    expect(screen.getByText(error)).toBeTruthy()
    expect(button()).toBeDisabled()
  })

  test('a token needs QIV for its fee: the chain is asked with the fee and at each return, and the input stays', async () => {
    let onChain = 99
    const read = jest.spyOn(accountServices, 'getBalances').mockImplementation(async () => new Map([[QIV_ID, onChain]]))
    await open('eth', { qiv: 0 })
    await fill('1', BOB)
    await pass(60_000)
    screen.getByText('Your balance is insufficient.')
    expect(button()).toBeDisabled()
    expect(read).toHaveBeenCalledTimes(1)

    await fireEvent.press(screen.getByTestId('address-book-icon'))
    onChain = 100
    await fireEvent.press(screen.getByText('Address book'))
    await pass(0)
    expect(screen.queryByText('Your balance is insufficient.')).toBeNull()
    expect(button()).toBeEnabled()
    expect([field('Amount').props.value, field('To').props.value]).toEqual(['1', BOB])
    expect(read).toHaveBeenCalledTimes(2)
  })

  test('a balance that could not be read is no empty one, and is read again under the filled form', async () => {
    await open('eth', { qiv: null })
    await fill('1', BOB)
    expect(screen.queryByText('Your balance is insufficient.')).toBeNull()
    const read = jest.spyOn(accountServices, 'getBalance').mockRejectedValueOnce(new Error('offline'))
    await fireEvent.press(screen.getByText('Try again'))
    await pass(0)
    screen.getByText(/^Your QIV balance could not be loaded/)
    expect(button()).toBeDisabled()

    read.mockResolvedValue(5 * COIN)
    await fireEvent.press(screen.getByText('Try again'))
    await rest()
    expect(screen.queryByText(/could not be loaded/)).toBeNull()
    await submit()
    expect(chain).toHaveBeenCalledTimes(1)
  })

  test('a balance that comes under the filled form is never called too small', async () => {
    await open('eth')
    const eth = { id: 'eth', amount: 0, loading: false }
    await act(async () => void app.dispatch(setToken({ ...eth, isUnknown: true })))
    await fill('1', BOB)
    screen.getByText('This amount can’t be checked yet.')
    await act(async () => void app.dispatch(setToken({ ...eth, amount: 2 * COIN })))
    expect(screen.queryByText('Your balance is insufficient.')).toBeNull()
    await rest()
    expect(button()).toBeEnabled()
  })

  test('waits for the keyboard to close', async () => {
    const listen = jest.spyOn(Keyboard, 'addListener')
    const emit = (name: string) =>
      act(async () => listen.mock.calls.forEach(([event, listener]) => event === name && listener({} as never)))
    await open(QIV_ID)
    await fill('1', BOB)
    await emit('keyboardDidShow')
    expect(button()).toBeDisabled()
    await emit('keyboardDidHide')
    expect(button()).toBeEnabled()
  })

  test('a pasted link loses its query, but never overwrites newer typing', async () => {
    await open(QIV_ID)
    fakeClipboard.text = `${BOB}?amount=3`
    await type('To', fakeClipboard.text)
    await pass(0)
    expect(field('To').props.value).toBe(BOB)
    await act(async () => {
      const { onChangeText } = field('To').props
      onChangeText(fakeClipboard.text)
      onChangeText('newer')
    })
    await pass(300)
    expect(field('To').props.value).toBe('newer')
  })

  test.each([
    [new Error(MESSAGES.NOT_ENOUGH_NETWORK_FEE), MESSAGES.NOT_ENOUGH_NETWORK_FEE, '1'],
    [new Error('refused'), expect.stringContaining('Just tap the Send button again.'), '1'],
    [new NotStoredError(), new NotStoredError().message, '1'],
    [new sdk.MaybeSentError('tx'), new sdk.MaybeSentError('tx').message, ''],
  ])('tells of a failure, and keeps the input only where nothing was sent: %#', async (error, text, amountLeft) => {
    await open(QIV_ID, { params: { amount: '1', toAddress: BOB } })
    await rest()
    chain.mockRejectedValue(error)
    await submit()
    expect(toast.mock.calls).toEqual([[text]])
    expect(field('Amount').props.value).toBe(amountLeft)
  })

  test.each([
    ['for another coin', [setSelectedPrivacy('busd')]],
    ['in another account', [setListAccount([{ name: 'Second', PaymentAddress: 'second', value: COIN }])]],
  ])('a tapped message brings back no receiver that the user has replaced: %s', async (_, changes) => {
    await open('eth', { params: { amount: '1', toAddress: BOB } })
    expect([field('Amount').props.value, field('To').props.value]).toEqual(['1', BOB])
    await type('To', `${BOB}-2`)
    for (const change of changes) await act(async () => app.dispatch(change))
    await pass(200)
    expect([field('Amount').props.value, field('To').props.value]).toEqual(['', ''])
  })

  test('a balance that loads anew leaves the input as it is', async () => {
    await open('eth', { params: { amount: '1', toAddress: BOB } })
    await type('To', `${BOB}-2`)
    for (const change of [getBalanceStart('eth'), getBalanceFinish('eth')]) await act(async () => app.dispatch(change))
    await pass(200)
    expect([field('Amount').props.value, field('To').props.value]).toEqual(['1', `${BOB}-2`])
  })

  test('a balance that loads meanwhile takes neither the form nor its guard away', async () => {
    await open('eth')
    await fill('1', BOB)
    let end = (_: object) => {}
    chain.mockReturnValue(new Promise(resolve => (end = resolve)))
    await submit()
    await act(async () => app.dispatch(getBalanceStart('eth')))
    await submit()
    end({ txId: 'tx' })
    await pass(1000)
    expect(chain).toHaveBeenCalledTimes(1)
    expect(toast).not.toHaveBeenCalled()
  })
})

describe('an unshield', () => {
  test.each([
    ['eth', undefined, 'createBurningRequest', sdk.BurningRequestMeta, 'eta', ''],
    ['bnb', undefined, 'createBurningRequest', sdk.BurningShadeBSCRequestMeta, 'bsc', ''],
    ['busd', undefined, 'createBurningRequest', sdk.BurningShadeBSCRequestMeta, 'bsc', 'busd-contract'],
    [QIV_ID, 'ETH', 'createBurningPegQIVRequest', sdk.BurningQIVERC20RequestMeta, 'eta', 'contract3'],
    [QIV_ID, 'BSC', 'createBurningPegQIVRequest', sdk.BurningQIVBEP20RequestMeta, 'bsc', 'contract8'],
  ])('burns and reports: %#', async (tokenId, network, operation, burningType, bridge, Erc20TokenAddress) => {
    await open(tokenId)
    await fill('1.5', OUTSIDE)
    if (network) {
      expect(button()).toBeDisabled()
      await fireEvent.press(screen.getByText(network))
      await rest()
    }
    await submit()
    const qivPayments = [{ paymentAddress: 'fees', amount: 1500 }]
    const burn = { tokenId, burningType, burnAmount: 1.5 * COIN, fee: 100, info: '7', remoteAddress: OUTSIDE }
    expect(chain.mock.calls).toEqual([[operation, expect.objectContaining({ ...burn, qivPayments })]])
    expect(sent(`${bridge}/add-tx-withdraw`)).toMatchObject([{ QuorlanTx: 'tx', ID: 7, Erc20TokenAddress }])
    expect(burns()).toEqual([])
  })

  test.each([
    ['a phrase that is being typed', 'legal winner thank', 'This looks like a key'],
    ['a private key', 'Dim4n1ep2mHNd7F3eNMGRWS9pUHrBFwPbRsdGSo6p6iMYX6w76848Wh', 'This looks like a key'],
    ['a mistyped address', '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAee', 'This address is mistyped'],
  ])('no service is asked about %s', async (_, text, error) => {
    await open('eth')
    await fill('1', text)
    await pass(1000)
    expect([sent('ota/valid'), sent('estimate-fees')]).toEqual([[], []])
    expect(screen.getByText(error, { exact: false })).toBeTruthy()
    expect(button()).toBeDisabled()
  })

  test.each([
    ['To', OTHER],
    ['To', BOB],
    ['Amount', '2'],
  ])('a quote holds for no other input: %s %s', async (label, text) => {
    await open('xmr')
    await fill('1', OUTSIDE)
    expect(button()).toBeEnabled()
    // The press lands a frame later, when the field has changed.
    await fireEvent.press(button())
    await type(label, text)
    await pass(1000)
    expect(button()).toBeDisabled()
    expect(chain).not.toHaveBeenCalled()
  })

  test('nor for the other network of QIV', async () => {
    await open(QIV_ID)
    await fill('1', OUTSIDE)
    await fireEvent.press(screen.getByText('ETH'))
    await rest()
    expect(button()).toBeEnabled()
    await fireEvent.press(screen.getByText('BSC'))
    expect(button()).toBeDisabled()
  })

  test('nor after the check of the new address has failed', async () => {
    await open('xmr')
    await fill('1', OUTSIDE)
    service['ota/valid'] = () => undefined
    await fill('1', OTHER)
    expect(toast).toHaveBeenCalledTimes(1)
    expect(screen.getByText('Unshield my crypto')).toBeTruthy()
    expect(button()).toBeDisabled()

    service['ota/valid'] = () => ok(true)
    await act(async () => void fireEvent.press(screen.getByText('Try again')))
    await pass(200)
    expect(button()).toBeEnabled()
    expect(screen.queryByText('Try again')).toBeNull()
  })

  test.each([new sdk.RefusedError('Reason', 'No.'), new Error('The disk is full')])(
    'is queued before it leaves; when it never does, the record goes and the button works again: %#',
    async error => {
      await open('eth')
      await fill('1', OUTSIDE)
      chain.mockImplementation(async (_name, { txHandler }) => {
        await txHandler({ txId: 'tx' })
        await new Promise(resolve => setTimeout(resolve, 3000))
        throw error
      })
      await submit()
      await rest()
      expect([burns()?.length, sent('estimate-fees').length]).toEqual([1, 1])
      await rest()
      await rest()
      expect(burns()).toEqual([])
      expect(button()).toBeEnabled()
    },
  )

  test('a late quote for the address before is dropped', async () => {
    await open('xmr')
    service['ota/generate'] = body =>
      new Promise(answer => setTimeout(() => answer(quote(body)), body['PaymentAddress'] === OUTSIDE ? 5000 : 0))
    await fill('1', OUTSIDE)
    await fill('1', OTHER)
    await pass(5000)
    await submit()
    const temporary = `temporary-${OTHER}`
    expect(chain.mock.calls[0][1]).toMatchObject({
      fee: 100,
      tokenPayments: [{ PaymentAddress: temporary, Amount: COIN }],
      qivPayments: [
        { PaymentAddress: 'fees', Amount: 1500 },
        { PaymentAddress: temporary, Amount: 100 },
      ],
    })
    expect(sent('update-fee')).toMatchObject([{ Address: temporary, QuorlanTxToPayOutsideChainFee: 'tx' }])
  })

  test('any coin gets a memo field when the bridge asks for one, and a new memo a new quote', async () => {
    await open('xmr')
    service['ota/generate'] = body => (body['Memo'] ? quote(body) : { data: { Error: { Code: -1027 } } })
    await fill('1', OUTSIDE)
    expect(toast).not.toHaveBeenCalled()
    await type('Memo', '42')
    await rest()
    expect(button()).toBeEnabled()
    await type('Memo', '43')
    expect(button()).toBeDisabled()
  })

  test('a key in the memo goes nowhere, and another memo in its place does', async () => {
    await open('xmr')
    service['ota/generate'] = body => (body['Memo'] ? quote(body) : { data: { Error: { Code: -1027 } } })
    await fill('1', OUTSIDE)
    requests = []
    await type('Memo', 'Alice: Dim4n1ep2mHNd7F3eNMGRWS9pUHrBFwPbRsdGSo6p6iMYX6w76848Wh')
    await rest()
    screen.getByText(MESSAGES.KEY_OR_PHRASE)
    expect(requests).toEqual([])
    expect(button()).toBeDisabled()
    await type('Memo', '42')
    await rest()
    expect(sent('ota/generate')).toMatchObject([{ Memo: '42' }])
    expect(button()).toBeEnabled()
  })

  test.each([
    ['ota/valid', ok(false), '1', 'Invalid ETH address'],
    ['ota/valid', ok(true), '0.001', 'Amount must be greater than 0.002 ETH'],
    ['estimate-fees', ok('nonsense'), '1', 'Enter a smaller amount'],
    ['estimate-fees', quote({}, { TokenFees: { Level1: 9 } }), '1', 'Enter a smaller amount'],
    ['estimate-fees', quote({}, { PrivacyFees: { Level1: 'soon' } }), '1', 'Enter a smaller amount'],
  ])('is refused when %s says so: %#', async (path, answer, amount, text) => {
    await open('eth')
    service[path] = () => answer
    await fill(amount, OUTSIDE)
    await pass(1000)
    expect(screen.queryByText(text) ? text : toast.mock.calls.join()).toContain(text)
    expect(button()).toBeDisabled()
  })

  test('the fast level is charged only while the button shows it', async () => {
    await open('eth')
    await fill('1', OUTSIDE)
    await fireEvent.press(screen.getByLabelText('Fast'))
    expect(field('Fee').props.value).toBe('0.0000032')
    await fill('1', BOB)
    await fill('1', OUTSIDE)
    expect(field('Fee').props.value).toBe('0.0000017')

    await fireEvent.press(screen.getByLabelText('Fast'))
    service['estimate-fees'] = body => quote(body, { PrivacyFees: { Level1: 1500 }, TokenFees: { Level2: 9 } })
    await fill('2', OUTSIDE)
    expect(screen.queryByLabelText('Fast')).toBeNull()
    await submit()
    expect(chain.mock.calls[0][1].qivPayments[0].amount).toBe(1500)
    expect(sent('add-tx-withdraw')).toMatchObject([{ UserFeeLevel: 1 }])
  })

  test('a report that fails leaves one record, an empty form and no receipt', async () => {
    await open('eth')
    service['add-tx-withdraw'] = () => undefined
    await fill('1', OUTSIDE)
    await submit()
    await pass(1000)
    expect(toast.mock.calls).toEqual([[expect.stringMatching(/^Your coins have been sent/)]])
    expect(burns()).toMatchObject([{ burningTxId: 'tx', paymentAddress: OUTSIDE }])
    expect(field('Amount').props.value).toBe('')
    expect(screen.queryByText('Receipt')).toBeNull()
  })

  test.each([
    ['eth', 'estimate-fees', 'Missing id withdraw session'],
    ['xmr', 'ota/generate', 'Can not create a temp address'],
  ])('%s pays nothing on half a quote', async (coin, path, text) => {
    await open(coin)
    service[path] = () => ok({ FeeAddress: 'fees' })
    await fill('1', OUTSIDE)
    await submit()
    expect(chain).not.toHaveBeenCalled()
    expect(toast.mock.calls.join()).toContain(text)
  })

  test('a report that ends after its form was left does not empty the next form', async () => {
    let answer = (_: Answer) => {}
    service['add-tx-withdraw'] = () => new Promise(resolve => (answer = resolve))
    await open('eth')
    await fill('1', OUTSIDE)
    await submit()
    await screen.unmount()
    await renderRoutes(app, { Send: SendScreen, Receipt: null }, { name: 'Send' })
    await rest()
    await fill('0.5', BOB)
    answer(undefined)
    await pass(50)
    expect(toast).toHaveBeenCalledTimes(1)
    expect(field('Amount').props.value).toBe('0.5')
  })

  test('the makers can switch it off, but not a send', async () => {
    service['disable-function-configs'] = () => ok([{ Name: 'unshield-centralized', Disable: 1, Message: 'Later' }])
    await open('xmr')
    await fill('1', OUTSIDE)
    screen.getByText('Later')
    expect(button()).toBeDisabled()
    await fill('1', BOB)
    expect(button()).toBeEnabled()
  })

  test('a developer gets 15 seconds between burn and report', async () => {
    jest.replaceProperty(startConfig, 'isDEV', true)
    await open('eth')
    await act(async () => app.dispatch(actionToggleTestModeDecentralized()))
    await fill('1', OUTSIDE)
    await submit()
    await pass(14_000)
    expect([burns()?.length, sent('add-tx-withdraw').length]).toEqual([1, 0])
    await pass(1000)
    expect([burns()?.length, sent('add-tx-withdraw').length]).toEqual([0, 1])
  })

  test('a portal coin leaves for its own form with a Bitcoin address, and is sent to no other outside one', async () => {
    await open('btc')
    await fill('1', BOB)
    await fill('1', OUTSIDE)
    expect(button()).toBeDisabled()
    expect(screen.getByText('Invalid BTC address')).toBeTruthy()
    await type('To', '1BoatSLRHtKNngkdXEeobR76b53LETtpyT')
    await pass(0)
    expect(screen.getByText('UnshieldPortal')).toBeTruthy()
  })
})
