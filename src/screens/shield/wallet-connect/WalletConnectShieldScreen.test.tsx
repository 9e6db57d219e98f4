/*
 * Drives deposits through the shield screen, runDeposit and depositOperations, against a played
 * node and a played outside wallet. A test calls open() to render the screen with a connected
 * session, then deposit() to type an amount and press the button. Requests that reach the wallet
 * collect in sent and messages to the user in toasts, while answer decides how the wallet replies.
 * These variables are shared, so beforeEach sets them anew.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { decodeData } from 'ox/AbiFunction'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { http } from '@/platform/http'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { answerRequests } from '@/platform/testing/http'
import { memoryStore } from '@/platform/testing/keyValueStore'
import type { OutsideTransaction } from '@/services/outside-chain/wallet-connect/connector'
import { setToastHost } from '@/services/toast'
import { vaultContracts } from '@/settings'
import { depositERC20 } from './abis'
import { depositOperations } from './depositOperations'
import type { OutsideWallet } from './outsideWallet'
import type { DepositedCoin } from './runDeposit'
import { WalletConnectContext } from './WalletConnectProvider'
import WalletConnectShieldScreen from './WalletConnectShieldScreen'

/**
 * Jest lifts the mock factories above the imports and lets them refer to outer variables whose
 * names begin with "mock". The value is read at render, so a test must set it before open().
 */
let mockReceiver: string | undefined
jest.mock('@/screens/wallet/state/requestUpdateMetrics', () => ({ requestUpdateMetrics: () => () => {} }))
jest.mock('@/screens/wallet/components/withWalletAndAccounts', () => ({
  withWalletAndAccounts: (Screen: React.ComponentType<object>) => (props: object) => (
    <Screen {...props} {...{ account: { PaymentAddress: mockReceiver } }} />
  ),
}))

const SENDER = `0x${'11'.repeat(20)}`
const TOKEN = `0x${'22'.repeat(20)}`
const ETH = { currencyType: 1, externalSymbol: 'ETH' }
const BNB = { currencyType: 7, externalSymbol: 'BNB' }
const BUSD = { currencyType: 8, externalSymbol: 'BUSD', contractId: TOKEN, decimals: 6 }
const USDT = { currencyType: 3, externalSymbol: 'USDT', contractId: TOKEN, decimals: 6 }

/**
 * A 32-byte word in hex: word(1n) is 0x, 63 zeros and a 1. It serves as a node's result, as a
 * transaction hash and as an encoded argument.
 */
const word = (value: bigint) => `0x${value.toString(16).padStart(64, '0')}`

let sent: OutsideTransaction[]
let toasts: string[]
let answer: () => Promise<string>

interface World {
  wei?: bigint
  allowance?: bigint
  /**
   * Null gives a session without a chain ID. Undefined can't say that, because the default of 1 in
   * open() would replace it.
   */
  chainId?: number | null
}

const open = async (coin: DepositedCoin, { wei = 2n * 10n ** 18n, allowance = 0n, chainId = 1 }: World = {}) => {
  // Contract reads are told apart by the first four bytes of their call data: decimals, balance
  // and allowance. With 6 decimals, 9_000_000 units are a balance of 9 coins.
  const calls: Record<string, bigint> = { '0x313ce567': 6n, '0x70a08231': 9_000_000n, '0xdd62ed3e': allowance }
  answerRequests(http, ({ url, data }) => {
    const { method, params } = JSON.parse(data)
    // The pending count (6) differs from the mined one (5), so the nonces expected below show
    // which was asked for. The non-zero code makes the vault pass as a contract.
    const results: Record<string, bigint | undefined> = {
      eth_chainId: url!.endsWith('bsc') ? 56n : 1n,
      eth_getBalance: wei,
      eth_getCode: 1n,
      eth_getTransactionCount: params[1] === 'pending' ? 6n : 5n,
      eth_call: calls[params[0]?.data?.slice(0, 10)],
    }
    return { data: { result: word(results[method]!) } }
  })
  const session = { connected: true, accounts: [SENDER], chainId: chainId ?? undefined }
  const operations = depositOperations({
    getState: () => session,
    catchUp: async () => {},
    sendTransaction: async transaction => (sent.push(transaction), (await answer()) as `0x${string}`),
  })
  renderInScreen(
    <WalletConnectContext value={{ session, load: async () => ({ operations }) as OutsideWallet }}>
      <WalletConnectShieldScreen selectedPrivacy={coin} setShowTerm={() => {}} />
    </WalletConnectContext>,
  )
  // Until the balance is known the screen ignores every amount, so a press before this line
  // appears would do nothing.
  await screen.findByText(new RegExp(`^[\\d.]+ ${coin.externalSymbol}$`))
}

/** The button acts in the next frame. */
const press = async () => {
  // The pattern fits both titles, "Deposit" for native coins and "Approve and Deposit" for tokens.
  fireEvent.press(screen.getByText(/Deposit$/))
  await act(() => new Promise(resolve => requestAnimationFrame(resolve)))
}
const deposit = (amount: string) => {
  fireEvent.changeText(screen.getByLabelText('Amount'), amount)
  return press()
}
const success = () => screen.findByText('Your shielding is being processed')

beforeEach(() => {
  memoryStore.reset()
  mockReceiver = 'receiver'
  sent = []
  toasts = []
  answer = async () => word(1n)
  setToastHost(({ message }) => toasts.push(message))
})

test('only one sound, covered amount reaches the wallet, and a double tap asks once', async () => {
  await open(ETH)
  // The last two are well formed but still refused: 2,1 reads as 2.1 and exceeds the balance of 2
  // ETH, and 10^-19 ETH is less than one wei. 1,234.5 fails because its comma becomes a second
  // point.
  for (const text of ['', '0', '-1', '1,234.5', '1e-3', '1 x', '2,1', '0.0000000000000000001']) await deposit(text)
  await deposit('0,5')
  await press()
  await success()
  // The comma is read as a decimal point: 0.5 ETH is 5 * 10^17 wei, which is 0x6f05b59d3b20000.
  // The empty toasts show that bad amounts are passed over in silence.
  expect(sent).toEqual([
    {
      from: SENDER,
      to: vaultContracts.production,
      value: '0x6f05b59d3b20000',
      data: expect.stringMatching(/^0xa26e1186/),
    },
  ])
  expect(toasts).toEqual([])
})

// The balance on screen is cut to 15 digits, so a little may stay behind. Of 10^18 - 1 wei,
// 0.999999999999999 ETH is sent and 999 wei are left, within the bound of 9999; 123 wei have few
// enough digits to go completely.
test.each([10n ** 18n - 1n, 123n, 10n ** 40n - 1n])('the maximum of %s wei is all but never more', async wei => {
  await open(ETH, { wei })
  fireEvent.press(screen.getByLabelText('Maximum amount'))
  await press()
  await success()
  const left = wei - BigInt(sent[0]!.value!)
  expect(left >= 0n && left <= wei / 10n ** 14n).toBe(true)
})

test('an allowance that covers the amount needs no approval', async () => {
  // 5_000_000 units are exactly 5 USDT, so this also checks that an equal allowance is enough.
  await open(USDT, { allowance: 5_000_000n })
  await deposit('5')
  await success()
  expect(sent).toEqual([{ from: SENDER, to: vaultContracts.production, data: expect.any(String) }])
})

test('otherwise the deposit queues behind an approval', async () => {
  await open(USDT, { allowance: 5_000_000n })
  // The seventh decimal is cut off, which leaves 5_100_000 units, more than the allowance of
  // 5_000_000. The approval takes the pending nonce 6 and the deposit 7, with a gas limit of its
  // own.
  await deposit('5.1000009')
  await success()
  const approval = `0x095ea7b3${word(BigInt(vaultContracts.production)).slice(2)}${'f'.repeat(64)}`
  expect(sent).toEqual([
    { from: SENDER, to: TOKEN, data: approval, nonce: 6 },
    { from: SENDER, to: vaultContracts.production, data: expect.any(String), nonce: 7, gasLimit: 100_000 },
  ])
  expect(decodeData(depositERC20, sent[1]!.data)).toEqual([TOKEN, 5_100_000n, 'receiver'])
})

test('a refusal shows until a deposit succeeds', async () => {
  // A wallet that reports no chain at all is let through; only a known mismatch stops the deposit.
  await open(ETH, { chainId: null })
  answer = () => Promise.reject(new Error('USER REJECTED the transaction'))
  await deposit('1')
  await screen.findByText('Transaction shield rejected')
  answer = async () => word(1n)
  // The button rests after a press, and a press during that rest would be lost.
  await waitFor(() => expect(screen.getByText('Deposit')).toBeEnabled())
  await press()
  await success()
  expect(screen.queryByText('Transaction shield rejected')).toBeNull()
})

// The session is on chain 1 while the BSC node reports 56. For BUSD the allowance is 0, so the
// check has to stop the approval too. Without a receiver runDeposit throws before it asks for
// anything.
test.each([
  ['the wallet is on another chain than BNB', BNB, 'receiver', /Choose Binance Smart Chain \(chain ID 56\)/],
  ['the wallet is on another chain than BUSD', BUSD, 'receiver', /Choose Binance Smart Chain \(chain ID 56\)/],
  ['the account has no address', USDT, undefined, /^Opps! Something went wrong\.$/],
])('nothing is asked for when %s', async (_name, coin, receiver, toast) => {
  mockReceiver = receiver
  await open(coin)
  await deposit('1')
  await waitFor(() => expect(toasts).toEqual([expect.stringMatching(toast)]))
  expect(sent).toEqual([])
})

test.each([
  ['ETH', 'got no answer', ETH, () => new Promise<never>(() => {}), []],
  ['USDT', 'lost its line', USDT, () => Promise.reject(new Error('The session has ended.')), [/^Opps!/]],
])('a deposit of %s that %s is repeated only on purpose', async (_symbol, _end, coin, first, told) => {
  const visit = async () => {
    // The allowance covers the 1 USDT typed below, so every request counted in sent is a deposit
    // and not an approval.
    await open(coin, { allowance: 5_000_000n })
    await deposit('1')
  }
  const repeat = async (choice: string) => {
    // Leaving the screen discards its state, so the question on the next visit shows that the open
    // deposit is remembered outside it.
    screen.unmount()
    shownAlerts.length = 0
    await visit()
    await waitFor(() => expect(shownAlerts).toHaveLength(1))
    await act(async () => pressAlertButton(choice))
  }
  answer = first
  await visit()
  await waitFor(() => expect(sent).toHaveLength(1))
  await repeat('Cancel')

  // A repeat that is refused says nothing about the first request.
  answer = () => Promise.reject(new Error('User rejected the request.'))
  await repeat('Send again')
  await screen.findByText('Transaction shield rejected')
  answer = async () => word(1n)
  await repeat('Send again')
  await success()
  // Three requests: the first, the repeat that was refused and the repeat that succeeded. Cancel
  // adds neither a request nor a toast.
  expect([sent.length, toasts]).toEqual([3, told.map(text => expect.stringMatching(text))])
})
