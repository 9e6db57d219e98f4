import { pageScript } from 'devnet/src/pages/pageScript'
import { APPSDK } from './APPSDK'
import { COMMANDS, DATA_NAMES, ERRORSDK, SUPPORTED_TOKEN } from './vocabulary'

interface ShadeWallet {
  on: (name: string, listener: (value: unknown) => void) => void
  send: (request: object) => Promise<unknown>
}

/** The script in a page on a phone, where no browser journey takes it. */
const openPage = (deliversTo: 'window' | 'document') => {
  const said: string[] = []
  const listeners: Record<string, (event: object) => void> = {}
  const target = (name: string) => ({
    // The event name is ignored, and a later listener on the same target replaces the earlier one.
    addEventListener: (_: string, listener: (event: object) => void) => (listeners[name] = listener),
  })
  const window = { ...target('window'), ReactNativeWebView: { postMessage: (text: string) => said.push(text) } }
  new Function('window', 'document', pageScript)(window, target('document'))
  const deliver = listeners[deliversTo]!
  const sdk = new APPSDK({ postMessage: data => deliver({ data, source: null, isTrusted: false }) })
  return { said, deliver, sdk, wallet: (window as unknown as { shadeWallet: ShadeWallet }).shadeWallet }
}

test('both halves use the same names', () => {
  expect(openPage('window').wallet).toMatchObject({
    COMMANDS,
    DATA_NAMES,
    SUPPORTED_TOKEN,
    ERROR_CODE: ERRORSDK.ERROR_CODE,
  })
})

test.each(['window', 'document'] as const)('a page hears each change once, from the wallet alone (%s)', target => {
  const { sdk, wallet, deliver } = openPage(target)
  const listener = jest.fn()
  // Sent before and after the listener joins, this address must be heard once in total.
  sdk.sendUpdatePaymentAddress('a|b')
  wallet.on(DATA_NAMES.PAYMENT_ADDRESS, listener)
  sdk.sendUpdatePaymentAddress('a|b')
  // Well formed, but `source` and `isTrusted` differ from the wallet's deliveries, so the listener
  // must not hear it.
  deliver({ data: 'payment_andress|"of an advertisement"', source: {}, isTrusted: true })
  sdk.sendUpdatePaymentAddress('c')
  sdk.resetStore()
  sdk.sendUpdatePaymentAddress('d')
  expect(listener.mock.calls).toEqual([['a|b'], ['c']])
})

test('each request gets its own outcome', async () => {
  const { sdk, wallet, said } = openPage('window')
  const [paid, cancelled] = [wallet.send({ info: 'a|b' }), wallet.send({})]
  // The second piece parses only if the JSON holds no raw bar, so the page has to escape the one
  // in 'a|b'.
  const [first, second] = said.map(text => JSON.parse(text.split('|')[1]!))
  expect(first.info).toBe('a|b')
  // Answered in reverse order, so outcomes have to be matched by `pendingTxId`.
  sdk.sendUpdateTxPendingResult({ pendingTxId: second.pendingTxId, error: ERRORSDK.user_cancel_send_tx })
  sdk.sendUpdateTxPendingResult({ pendingTxId: first.pendingTxId, data: { txId: 'tx' } })
  await expect(cancelled).rejects.toEqual(ERRORSDK.user_cancel_send_tx)
  await expect(paid).resolves.toEqual({ txId: 'tx' })
})
