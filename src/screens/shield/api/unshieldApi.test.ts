/*
 * Runs the four unshield calls against a faked `sessionHttp` and compares what would go over the
 * wire. `beforeEach` installs an answer that records each request's path and parsed body in
 * `sent`, so the tests assert on the finished JSON and not on internal calls. The fixtures build
 * on one another: `choice` is spread into `burn` and `transfer`, and `order` is the body that
 * `burn` should turn into.
 */
import { answerRequests } from '@/platform/testing/http'
import { sessionHttp, setTokenHeader } from '@/services/sessionHttp'
import { estimateUserFees, genCentralizedWithdrawAddress, updateShadeTokenFee, withdraw } from './unshieldApi'

/**
 * Refilled from empty for each test, in the order of the calls, which lets one `toEqual` check
 * order as well as content.
 */
let sent: [path: string | undefined, body: Record<string, unknown>][]
beforeEach(() => {
  sent = []
  setTokenHeader('token')
  answerRequests(sessionHttp, ({ url, data }) => {
    sent.push([url, JSON.parse(data)])
    return { data: { Result: true } }
  })
})

const choice = { userFeesData: { ID: 7 }, isUsedQIVFee: true, fast2x: false, signPublicKeyEncode: 'key' }
/**
 * The amount has a decimal comma on purpose: `order` expects '1.5' for it, and the number 1500 as
 * the string '1500'.
 */
const burn = {
  ...choice,
  requestedAmount: '1,5',
  originalAmount: 1500,
  paymentAddress: 'outside',
  walletAddress: 'own',
  tokenId: 'coin',
  tokenContractID: 'contract',
  currencyType: 3,
  isErc20Token: true,
  burningTxId: 'burn',
}
const transfer = { ...choice, fee: 100, paymentAddress: 'temporary', txId: 'transfer' }
const order = {
  CurrencyType: 3,
  AddressType: 2,
  RequestedAmount: '1.5',
  QuorlanAmount: '1500',
  PaymentAddress: 'outside',
  WalletAddress: 'own',
  PrivacyTokenAddress: 'coin',
  SignPublicKeyEncode: 'key',
}

// An empty memo is left out of the body. An empty key is left out of `ota/update-fee` but still
// sent as '' to `ota/generate`.
test('the bridge gets its own names for everything, and amounts with a decimal point', async () => {
  await estimateUserFees(burn)
  await genCentralizedWithdrawAddress({ ...burn, memo: '' })
  await genCentralizedWithdrawAddress({ ...burn, memo: '42', signPublicKeyEncode: '' })
  await withdraw({ ...burn, fast2x: true })
  await updateShadeTokenFee(transfer)
  await updateShadeTokenFee({ ...transfer, isUsedQIVFee: false, signPublicKeyEncode: '' })

  const contract = { ...order, Erc20TokenAddress: 'contract' }
  const fee = { Address: 'temporary', ID: '', UserFeeLevel: 1, QuorlanTxToPayOutsideChainFee: 'transfer' }
  expect(sent).toEqual([
    ['eta/estimate-fees', { ...contract, TokenID: 'coin', QuorlanTx: '' }],
    ['ota/generate', order],
    ['ota/generate', { ...order, Memo: '42', SignPublicKeyEncode: '' }],
    ['eta/add-tx-withdraw', { ...contract, QuorlanTx: 'burn', ID: 7, UserFeeSelection: 2, UserFeeLevel: 2 }],
    ['ota/update-fee', { ...fee, PrivacyFee: '100', TokenFee: '0', UserFeeSelection: 2, SignPublicKeyEncode: 'key' }],
    ['ota/update-fee', { ...fee, PrivacyFee: '0', TokenFee: '100', UserFeeSelection: 1 }],
  ])
})

// Either sign is enough for the `bsc` path: type 7 without a flag, or the flag with type 3. The
// withdraw also shows that a burn not marked ERC20 needs no contract id.
test.each([{ currencyType: 7 }, { isBep20Token: true }])('%j goes to the other bridge', async kind => {
  await estimateUserFees({ ...burn, ...kind })
  await withdraw({ ...burn, ...kind, isErc20Token: false, tokenContractID: '' })
  expect(sent.map(([path]) => path)).toEqual(['bsc/estimate-fees', 'bsc/add-tx-withdraw'])
})

// Each case spoils one field of a valid input, so the message can come from that check alone.
test.each<[string, () => Promise<unknown>]>([
  ['Missing tokenContractID', () => estimateUserFees({ ...burn, tokenContractID: '' })],
  ['Invalid amount', () => estimateUserFees({ ...burn, originalAmount: 'x' })],
  ['Missing walletAddress', () => genCentralizedWithdrawAddress({ ...burn, walletAddress: '' })],
  ['Missing burningTxId', () => withdraw({ ...burn, burningTxId: '' })],
  ['Invalid fee', () => updateShadeTokenFee({ ...transfer, isUsedQIVFee: false, fee: '0' })],
  ['Missing tx id', () => updateShadeTokenFee({ ...transfer, txId: '' })],
])('%s is found before any request', async (message, call) => {
  // The calls are async, so a failed check arrives as a rejection and not as a synchronous throw.
  await expect(call()).rejects.toThrow(message)
  expect(sent).toEqual([])
})
