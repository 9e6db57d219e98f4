/** What the operations of the account service refuse, and what they hand to the chain library. */
import { QIVIDSTR, Wallet, type AccountWallet } from 'chain-sdk'
import { accountServices } from './accountServices'

// An empty object takes the module's place, so its real code never loads here, and calling one of
// its exports would fail.
jest.mock('@/services/authTokenService', () => ({}))

/**
 * The loose type lets a table row pick an operation by its name and pass arguments of the wrong
 * type, which the real signatures would refuse at compile time.
 */
type Operation = (...values: unknown[]) => Promise<unknown>
const operations = accountServices as unknown as Record<string, Operation>

/**
 * Each entry is a method's name followed by its arguments, in the order of the calls. The proxy
 * below fills the list, and it is replaced before each test.
 */
let calls: [string, ...unknown[]][]

/** An account that writes down what it is asked to do. */
const accountWallet = new Proxy({ name: 'Anon', PaymentAddress: 'my address' } as Record<string, unknown>, {
  // Known fields come back as they are; any other name becomes a function that records its call.
  // `then` has to stay undefined: `getAccount` is async and returns this object, so a promise
  // would take a `then` function for its own protocol, call it and wait forever for an answer.
  get: (fields, name: string) =>
    name in fields || name === 'then'
      ? fields[name]
      : (...values: unknown[]) => {
          // Setters still work but leave no trace, so the expected lists below name only the calls
          // that read or do something.
          if (!name.startsWith('set')) calls.push([name, ...values])
          return { txId: 'sent' }
        },
})
const wallet = new Wallet()
wallet.MasterAccount.child = [accountWallet as unknown as AccountWallet]
const who = { account: { AccountName: 'Anon' }, wallet }

beforeEach(() => {
  calls = []
  jest.spyOn(console, 'debug').mockImplementation()
})

/**
 * Requests that the rows below spoil in one place or complete. `burn` has no `unshieldAmount`,
 * which is just what the row for the unshield request relies on.
 */
const send = { ...who, qivPayments: [], fee: 100, txType: 1, version: 2 }
const burn = { ...who, fee: 100, tokenId: 't', burnAmount: 5, qivPayments: [], remoteAddress: '0x1', burningType: 240 }
/**
 * A trading fee of 0 counts as given: the second table expects it to be handed over as 0, while an
 * undefined one is refused.
 */
const trade = { ...who, fee: 100, sellAmount: 5, minAcceptableAmount: 4, tradingFee: 0 }
const pair = { ...who, tokenID1: 'a', tokenID2: 'b' }

// The columns are the operation, its request and the label that the error must name. Copy a label
// from the rules instead of building it from the operation's name: contributions begin theirs with
// `createAndSendTxWithContribution`, and some labels, such as `remoteAddress`, have no beginning
// at all.
test.each<[string, object, string]>([
  ['createAndSendNativeToken', { ...send, wallet: null }, 'createAndSendNativeToken-wallet'],
  ['createAndSendNativeToken', { ...send, version: undefined }, 'createAndSendNativeToken-version'],
  ['createAndSendNativeToken', { ...send, fee: 1.5 }, 'createAndSendNativeToken-fee'],
  [
    'createAndSendNativeToken',
    { ...send, qivPayments: [{ PaymentAddress: 'nobody', Amount: 1 }] },
    'createAndSendNativeToken-qivPayments',
  ],
  ['createAndSendPrivacyToken', { ...send, tokenID: 't' }, 'createAndSendPrivacyToken-tokenPayments'],
  ['createSendInitShadeToken', { ...who, fee: 100, tokenName: 'A' }, 'createSendInitShadeToken-tokenSymbol'],
  ['createBurningRequest', { ...burn, remoteAddress: '' }, 'remoteAddress'],
  ['createPortalUnshieldRequest', burn, 'unshieldAmount'],
  ['createAndSendStakingTx', { ...who, fee: 100, version: '2' }, 'createAndSendStakingTx-version'],
  ['createAndSendWithdrawRewardTx', { fee: 100 }, 'createAndSendWithdrawRewardTx-defaultAccount'],
  ['createAndSendTradeRequestTx', { ...trade, tradingFee: undefined }, 'tradingFee'],
  ['createAndSendTradeRequestTx', { ...trade, sellAmount: '' }, 'createAndSendTradeRequestTx-sellAmount'],
  ['createAndSendTxsWithContributions', pair, 'createAndSendTxWithContribution-symbol1'],
  [
    'createAndSendWithdrawContributionTx',
    { ...pair, withdrawalShareAmt: 1, amount1: 1 },
    'createAndSendWithdrawContributionTx-amount2',
  ],
  ['getWithdrawLiquidityHistories', { ...who, offset: '0', limit: 5 }, 'getWithdrawLiquidityHistories-offset'],
  ['getBalance', { ...who, tokenID: 7 }, 'getBalance-tokenID'],
])('%s refuses a wrong argument before any work: %#', async (name, request, label) => {
  // The quotation marks pin both ends of the label, so "tradingFee" would not match a longer label
  // that merely ends with it. The operation must also return a rejected promise; an error thrown
  // at once would fail the test.
  await expect(operations[name]!(request)).rejects.toMatchObject({ message: expect.stringContaining(`"${label}"`) })
  expect(calls).toEqual([])
})

test('tells when a coin lies in more parts than one transaction can spend', async () => {
  const most = accountServices.getMaxInputPerTx()
  // The proxy has no trap for writing, so this lands among its plain fields and is read back as
  // data, not as a recorded method. It stays there for the tests that follow.
  accountWallet.coinUTXOs = { [QIVIDSTR]: most, t: most + 1 }
  const isOver = (tokenID?: string) => accountServices.hasExceededMaxInput(wallet, who.account, tokenID)
  // The limit itself is still allowed: with a limit of 30, 30 parts give false and 31 give true.
  // Without a token the entry of `QIVIDSTR` counts, and a token that has no entry is not over.
  expect([await isOver(), await isOver('t'), await isOver('other')]).toEqual([false, true, false])
})

// The columns are the operation, its list of arguments and the calls expected on the account, in
// order. Several rows show what is filled in or changed on the way: version 2 where none is given,
// `QIVIDSTR` as the token to sell, 10 and 3 for defragmenting, the amount 0 as the text "0", and
// followed tokens without a text id dropped.
test.each<[string, unknown[], [string, ...unknown[]][]]>([
  [
    'createAndSendNativeToken',
    [{ ...send, info: 'memo', isEncryptMessage: false }],
    [
      ['resetProgressTx'],
      [
        'createAndSendNativeToken',
        {
          transfer: { info: 'memo', qivPayments: [], fee: 100 },
          extra: { isEncryptMessage: false, txType: 1, version: 2 },
        },
      ],
    ],
  ],
  [
    'createSendInitShadeToken',
    [{ ...who, fee: 100, tokenName: 'Apple', tokenSymbol: 'APL', tokenAmount: '50' }],
    [
      [
        'createAndSendInitTokenTx',
        {
          transfer: { fee: 100, tokenPayments: [{ Amount: '50', PaymentAddress: 'my address' }] },
          extra: { tokenName: 'Apple', tokenSymbol: 'APL', version: 2 },
        },
      ],
    ],
  ],
  [
    'createBurningPegQIVRequest',
    [burn],
    [
      [
        'createAndSendBurningPegQIVRequestTx',
        {
          transfer: { fee: 100, tokenID: 't', qivPayments: [] },
          extra: { remoteAddress: '0x1', burnAmount: 5, burningType: 240, version: 2 },
        },
      ],
    ],
  ],
  [
    'createPortalUnshieldRequest',
    [{ ...burn, unshieldAmount: 6, info: '' }],
    [
      [
        'createAndSendUnshieldPortalV4RequestTx',
        {
          transfer: { fee: 100, tokenID: 't', qivPayments: [], info: '' },
          extra: { remoteAddress: '0x1', unshieldAmount: 6, burningType: 240, version: 2 },
        },
      ],
    ],
  ],
  [
    'createAndSendWithdrawRewardTx',
    [{ ...who, fee: 100 }],
    [['createAndSendWithdrawRewardTx', { transfer: { fee: 100, tokenID: QIVIDSTR }, extra: { version: 2 } }]],
  ],
  [
    'createAndSendTradeRequestTx',
    [{ ...trade, tokenIDToBuy: 't' }],
    [
      ['resetProgressTx'],
      [
        'createAndSendTradeRequestTx',
        {
          transfer: { fee: 100 },
          extra: {
            tokenIDToBuy: 't',
            tokenIDToSell: QIVIDSTR,
            sellAmount: 5,
            minAcceptableAmount: 4,
            tradingFee: 0,
            version: 2,
          },
        },
      ],
    ],
  ],
  [
    'createAndSendTxWithRetryContribution',
    [{ ...who, tokenID: 't', amount: 7, pairID: 'p' }],
    [
      [
        'createAndSendTxWithContribution',
        { transfer: { tokenID: 't' }, extra: { pairID: 'p', contributedAmount: 7, version: 2 } },
      ],
    ],
  ],
  [
    'createAndSendWithdrawContributionTx',
    [{ ...pair, withdrawalShareAmt: 3, amount1: 1, amount2: 2 }],
    [
      [
        'createAndSendWithdrawContributionTx',
        {
          transfer: {},
          extra: {
            withdrawalToken1IDStr: 'a',
            withdrawalToken2IDStr: 'b',
            withdrawalShareAmt: 3,
            withdrawalAmount1: 1,
            withdrawalAmount2: 2,
            version: 2,
          },
        },
      ],
    ],
  ],
  [
    'createAndSendTxWithNativeTokenContribution',
    [wallet, who.account, 1, 2, 3],
    [['createAndSendTxWithNativeTokenContribution', 1, 2, 3, '']],
  ],
  ['defragmentNativeCoin', ['x', 'y', who.account, wallet], [['defragmentNativeCoin', 'x', 'y', 10, 3]]],
  [
    'addFollowingTokens',
    [[{ tokenID: 'a' }, {}, { tokenID: 5 }], who.account, wallet],
    [['addListFollowingToken', { tokenIDs: ['a'] }]],
  ],
  ['signPoolWithdraw', [{ ...who, amount: 0 }], [['signPoolWithdraw', { amount: '0' }]]],
  [
    'getBalance',
    [{ ...who, tokenID: 't' }],
    [
      ['getKeyCacheBalance', { tokenID: 't', version: 2 }],
      ['getBalance', { tokenID: 't', version: 2 }],
    ],
  ],
])('%s hands over what it was given', async (name, values, expected) => {
  // Spread, because some operations take a single request and others take several arguments.
  await operations[name]!(...values)
  // The whole list is compared, so an extra call or another order fails too. A field that is
  // undefined equals one that is absent.
  expect(calls).toEqual(expected)
})
