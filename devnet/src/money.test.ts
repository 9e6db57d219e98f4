/*
 * Runs wallets of the SDK against a local network that this same process starts on a real port.
 * Nearly the whole file shares one network, one folder and one clock that can be shifted, while
 * the tests make their own accounts so that balances start from a known amount. A typical test
 * credits an account straight on the chain, lets the wallet send, burn or shield over HTTP, then
 * compares balances, histories and the records of the chain. Faults are planned through the
 * network's controls before the call they should hit. The last test starts networks of its own,
 * without a folder.
 */
import { randomBytes } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import {
  ACCOUNT_CONSTANT,
  BurningQIVERC20RequestMeta,
  BurningRequestMeta,
  constants,
  NOT_ENOUGH_NETWORK_FEE,
  PortalV4UnshieldRequestMeta,
  PrivacyVersion,
  QIVIDSTR,
  Wallet,
  type AccountWallet,
} from 'chain-sdk'
import * as pausing from 'chain-sdk/src/chain/pause'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import { startDevnet, type Devnet } from './index'

// Money on its whole way over real HTTP: two wallets, the faucet, sends, histories, restarts and lost answers.

Wallet.RandomBytesFunc = length => new Uint8Array(randomBytes(length))

/**
 * Amounts are whole numbers of the smallest unit, so 1.5 * QIV is 1,500,000,000 and still exact.
 */
const QIV = 1_000_000_000
const ETH = 'ffd8d42dc40a8d166ea4848baf8b5f6e912ad79875f4373070b59392b1756c8f'
const BTC = 'b832e5d3b1f01a4f0623f7fe91d6673461e1f5d37d91fe78c5c2e6183ff39696'
/**
 * Comes to 100 units: an account with 1000 has 900 left after one token transfer below. Every
 * transaction here pays it in QIV, also when it moves another token.
 */
const FEE = ACCOUNT_CONSTANT.MAX_FEE_PER_TX
const VERSION = PrivacyVersion.ver2
const { TX_STATUS } = ACCOUNT_CONSTANT

// The clock of the network and the phones; it can jump ahead.
let ahead = 0
/**
 * Taken before the spy goes in. The mock calls it, and would call itself without end if it read
 * Date.now at that time.
 */
const clock = Date.now
jest.spyOn(Date, 'now').mockImplementation(() => clock() + ahead)

const folder = mkdtempSync(join(tmpdir(), 'devnet-'))
let devnet: Devnet
/**
 * 0 lets the first start take a free port. `start` then keeps the number, so a restart comes up at
 * the address that the existing wallets already hold.
 */
let port = 0
let token = ''

/**
 * The order matters: `ask` needs the running network and its URL, and `phone` needs the token.
 * `ask` is declared further down, which works because `start` is first called from beforeAll,
 * after the whole file was evaluated.
 */
const start = async () => {
  devnet = await startDevnet({ port, folder, blockTime: 0 })
  port = Number(new URL(devnet.url).port)
  token = (await ask('auth/new-token', { DeviceID: 'phone', DeviceToken: 'push' })).Token!
}

/**
 * Hands back just the `Result` of the answer and does not look at the status. The very first call,
 * the one that fetches the token, goes out with an empty one.
 */
const ask = async (path: string, body: object) => {
  const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` }
  const answer = await fetch(`${devnet.url}/api/${path}`, { method: 'POST', headers, body: JSON.stringify(body) })
  return ((await answer.json()) as { Result: Record<string, string> }).Result
}

/** A wallet on a phone of its own. */
const phone = (storage = new MemoryStorage()) => {
  // The node, the API and the portal are paths on the same port. The addresses and the token are
  // read at this moment, so a phone can be made only once `start` is done.
  const wallet = new Wallet()
  wallet.Storage = storage
  wallet.Network = 'testnet'
  wallet.RpcClient = `${devnet.url}/node`
  wallet.RpcApiService = `${devnet.url}/api`
  wallet.AuthToken = token
  wallet.PortalService = `${devnet.url}/portal`
  return { wallet, storage }
}

/**
 * The storage is returned as well, because a test of a restarted app has to open the same one with
 * a new wallet.
 */
const newWallet = async () => {
  const { wallet, storage } = phone()
  await wallet.init('00'.repeat(16), storage, '$testnet-master-test', 'Anon')
  return { wallet, storage, account: wallet.getAccountByName('Anon')! }
}

/**
 * The answer is a number for ordinary amounts and decimal text for those a JavaScript number
 * cannot hold exactly, as the test of the minted token shows.
 */
const balance = (account: AccountWallet, tokenID = QIVIDSTR) => account.getBalance({ tokenID, version: VERSION })

/**
 * The account pays Amount plus FEE. `extra` is spread last, so a test can add handlers or replace
 * the defaults, and the histories are compared with this fixed message.
 */
const send = (from: AccountWallet, to: AccountWallet, Amount: number | string, extra = {}) =>
  from.createAndSendNativeToken({
    transfer: {
      qivPayments: [{ PaymentAddress: to.PaymentAddress, Amount, Message: 'for lunch' }],
      fee: FEE,
      info: '',
    },
    extra: { version: VERSION, txType: ACCOUNT_CONSTANT.TX_TYPE.SEND, ...extra },
  })

/**
 * The chain credits the account directly, without a sender or a fee, as one single coin. Several
 * tests rely on that: while this coin is in use, the account has nothing else to pay with.
 */
const rich = async (amount = 100 * QIV) => {
  const made = await newWallet()
  devnet.chain.give(made.account.PaymentAddress, QIVIDSTR, amount)
  return made
}

beforeAll(start)
// The network is closed before its folder is removed, since it keeps its data there while it runs.
afterAll(async () => {
  await devnet.close()
  rmSync(folder, { recursive: true, force: true })
})
// Some faults are planned for 100 requests. Should a test fail halfway, the rest of them must not
// hit the next one.
afterEach(() => devnet.controls.heal())

test('sends QIV to another phrase; balances, histories and fee are right to the last unit, also after a restart', async () => {
  const { wallet, account: alice } = await rich()
  const { account: bob } = await newWallet()
  const progress: number[] = []
  const handled: string[] = []

  // Both handlers note the progress and their turn: the first gets the built transaction, the
  // second the id when it goes out.
  const { txId } = await send(alice, bob, 1.5 * QIV, {
    txHandler: async ({ txId: id, rawTx }: { txId: string; rawTx: string }) => {
      progress.push(alice.getProgressTx())
      handled.push(`built ${id} ${typeof rawTx}`)
    },
    txHashHandler: ({ txId: id }: { txId: string }) => {
      progress.push(alice.getProgressTx())
      handled.push(`sent ${id}`)
    },
  })
  expect(handled).toEqual([`built ${txId} string`, `sent ${txId}`])
  // Progress may stand still but never fall. The copy is needed because sort changes the array it
  // is called on.
  expect(progress).toEqual([...progress].sort((a, b) => a - b))
  expect(alice.getProgressTx()).toBe(100)

  // The second start uses the same folder and port, so what the wallets read from here on has to
  // come from what the first network saved.
  await devnet.close()
  await start()

  // 100 QIV less 1.5 QIV less the fee: 98,499,999,900 units.
  expect(await balance(alice)).toBe(98.5 * QIV - FEE)
  expect(await balance(bob)).toBe(1.5 * QIV)
  const sent = (await alice.getTxsHistory({ tokenID: QIVIDSTR })).txsTransactor
  expect(sent).toEqual([
    expect.objectContaining({
      txId,
      amount: 1.5 * QIV,
      fee: FEE,
      memo: 'for lunch',
      receiverAddress: bob.PaymentAddress,
      status: TX_STATUS.TXSTATUS_SUCCESS,
    }),
  ])
  const received = (await bob.getTxsHistory({ tokenID: QIVIDSTR })).txsReceiver
  expect(received).toEqual([expect.objectContaining({ txId, amount: 1.5 * QIV, memo: 'for lunch' })])

  // The same phrase on another phone finds the same accounts, coins and histories.
  const other = phone()
  // Only the mnemonic is shared with the first phone. The storage is empty and the other arguments
  // differ, so all that is found must come from the phrase and the network.
  await other.wallet.import(wallet.Mnemonic, '11'.repeat(16), '$testnet-master-other', other.storage)
  const again = other.wallet.getAccountByName('Anon')!
  expect(again.PaymentAddress).toBe(alice.PaymentAddress)
  expect(await balance(again)).toBe(98.5 * QIV - FEE)
  expect((await again.getTxsHistory({ tokenID: QIVIDSTR })).txsTransactor).toEqual(sent)
})

// The single coin can pay for one of the sends. The other has to be paid from the change of the
// first, so they cannot both pick the same coin: 100 - 1 - 2 leaves 97 QIV, less two fees.
test('two sends at the same time both arrive, though the account has one coin', async () => {
  const { account: alice } = await rich()
  const { account: bob } = await newWallet()
  const results = await Promise.all([send(alice, bob, QIV), send(alice, bob, 2 * QIV)])
  expect(results[0].txId).not.toBe(results[1].txId)
  expect(await balance(bob)).toBe(3 * QIV)
  expect(await balance(alice)).toBe(97 * QIV - 2 * FEE)
})

test('the answer to a broadcast is lost: the money moves once and the caller learns it', async () => {
  const { account: alice } = await rich()
  const { account: bob } = await newWallet()
  // The node stays silent until the caller has the id: an app that is killed during the tries must have kept it.
  const sent = jest.fn(() => devnet.controls.heal())
  // 100 is more than the send should need, as `sent` ends the fault. If the id were handed over
  // only after an answer, the tries would go on against a silent node.
  devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'lost', times: 100 })
  const { txId } = await send(alice, bob, QIV, { txHashHandler: sent })
  // However many tries it takes, the handler runs once, with the same id that the call returns.
  expect(sent.mock.calls).toEqual([[{ txId }]])
  expect(await balance(bob)).toBe(QIV)
  expect(await balance(alice)).toBe(99 * QIV - FEE)
})

test.each([
  ['it passed the payment on all the same', [{ connection: 'lost' }]],
  ['the first copy is still on its way', [{ connection: 'late', delay: 600 }, {}]],
] as const)('the node refuses, but %s: it was sent, once', async (_, faults) => {
  const { account: alice } = await rich()
  const { account: bob } = await newWallet()
  const refusal = { Code: -1100, Reason: '-1100', Message: 'This node is staked already.' }
  const sending = { path: '/node', body: 'sendtransaction' }
  const answer = { status: 200, body: { Error: refusal } }
  // The refusal goes with the last fault alone. In the first case that is the lost one; in the
  // second, the first copy is held back by 600 and the repeat is the one refused.
  faults.forEach((fault, i) =>
    devnet.controls.fail({ ...sending, ...fault, ...(i === faults.length - 1 && { answer }) }),
  )
  const { txId } = await send(alice, bob, QIV)
  // The caller must see success in spite of the refusal, and the balances show a single payment:
  // 100 - 1 = 99 QIV, less one fee.
  expect(devnet.chain.transaction(txId)).toBeTruthy()
  expect([await balance(alice), await balance(bob)]).toEqual([99 * QIV - FEE, QIV])
})

test('no answer at all: the coins stay taken until the chain decides, also when the app starts again', async () => {
  const { wallet, storage, account: alice } = await rich()
  const { account: bob } = await newWallet()
  const sent = jest.fn()
  devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'refused', times: 100 })
  // The real function is kept before it is mocked, so that the mock can call it. Waits become 50
  // times shorter, 1000 ms turning into 20 ms, and the wallet runs through its tries quickly.
  const { pause } = pausing
  const hurry = jest.spyOn(pausing, 'pause').mockImplementation((milliseconds = 0) => pause(milliseconds / 50))
  await expect(send(alice, bob, QIV, { txHashHandler: sent })).rejects.toMatchObject({
    name: 'WEB_JS_ERROR',
    code: 'WEB_JS_ERROR(-3010)',
    message: expect.stringContaining('may have been sent'),
  })
  hurry.mockRestore()
  devnet.controls.heal()
  expect(alice.getProgressTx()).toBe(0)

  // Nothing reached the chain, yet the wallet already counts the payment and its fee as gone.
  expect(await balance(alice)).toBe(99 * QIV - FEE)
  // The only coin is held by the undecided transaction. Spending it again could pay twice if the
  // first one arrived after all.
  await expect(send(alice, bob, QIV)).rejects.toMatchObject({ code: 'WEB_JS_ERROR(-5)' })
  const { txsTransactor } = await alice.getTxsHistory({ tokenID: QIVIDSTR })
  expect(txsTransactor).toEqual([
    expect.objectContaining({ amount: QIV, status: TX_STATUS.PROCESSING, memo: 'for lunch' }),
  ])
  // The caller learns the id: should the transaction have arrived, it claims what was burnt.
  expect(sent.mock.calls).toEqual([[{ txId: txsTransactor[0]!.txId }]])

  // Another start of the app knows the coins only from its storage.
  jest.resetModules()
  // After the reset this loads a second copy of the SDK, whose module state is empty as in a new
  // process. The class is a new one too, so its random source has to be set again.
  const fresh = require('chain-sdk') as typeof import('chain-sdk')
  fresh.Wallet.RandomBytesFunc = Wallet.RandomBytesFunc!
  // Takes addresses and token from a new phone, then puts in the old storage and name, which have
  // to come last to win over those of that phone.
  const restarted = Object.assign(new fresh.Wallet(), { ...phone().wallet, Storage: storage, Name: wallet.Name })
  await restarted.loadWallet('00'.repeat(16))
  const again = restarted.getAccountByName('Anon')!
  await expect(send(again, bob, QIV)).rejects.toMatchObject({ code: 'WEB_JS_ERROR(-5)' })

  // Past its time the transaction can never happen: the coins are back, and the history says so.
  ahead = 10 * 60_000
  // The full 100 QIV, as the fee was never paid either. The clock stays ten minutes ahead for the
  // tests that follow.
  expect(await balance(again)).toBe(100 * QIV)
  const history = await again.getTxsHistory({ tokenID: QIVIDSTR })
  expect(history.txsTransactor).toEqual([expect.objectContaining({ status: TX_STATUS.TXSTATUS_FAILED })])
  await send(again, bob, QIV)
  expect(await balance(bob)).toBe(QIV)
})

test('what cannot be paid is refused before anything is sent', async () => {
  const { account: alice } = await rich(1000)
  const { account: bob } = await newWallet()
  const gold = 'aa'.repeat(32)
  devnet.chain.deposit({ address: alice.PaymentAddress, tokenID: gold, amount: 10, name: 'Gold' })
  const sendToken = (tokenID: string, Amount: number) =>
    alice.createAndSendPrivacyToken({
      transfer: { tokenPayments: [{ PaymentAddress: bob.PaymentAddress, Amount }], fee: FEE, tokenID },
      extra: { version: VERSION },
    })
  // 901 + 100 is 1001, one unit more than the account has.
  await expect(send(alice, bob, 901)).rejects.toMatchObject({ message: NOT_ENOUGH_NETWORK_FEE })
  await expect(sendToken(gold, 11)).rejects.toMatchObject({ code: 'WEB_JS_ERROR(-5)' })
  await expect(sendToken('bb'.repeat(32), 1)).rejects.toMatchObject({ code: 'WEB_JS_ERROR(-4007)' })
  // 1.5 here is one and a half of the smallest unit, which cannot be divided.
  await expect(send(alice, bob, 1.5)).rejects.toMatchObject({ name: 'WEB_JS_ERROR' })
  await expect(send(alice, bob, 0)).rejects.toMatchObject({ name: 'WEB_JS_ERROR' })
  const refusing = () => {
    throw new Error('not now')
  }
  // An error in txHandler ends the send before the broadcast and reaches the caller unchanged.
  await expect(send(alice, bob, 100, { txHandler: refusing })).rejects.toThrow('not now')
  // The refused tries cost nothing, and the transfer below shows that they hold no coin back
  // either: it needs the one QIV coin for its fee.
  expect(await balance(alice)).toBe(1000)
  await sendToken(gold, 10)
  expect([await balance(alice, gold), await balance(bob, gold), await balance(alice)]).toEqual([0, 10, 900])
})

test('mints a token, burns it for another chain with the fee of the bridge, and lists both', async () => {
  const { account: alice } = await rich()
  const { account: bridge } = await newWallet()
  const { tokenID } = await alice.createAndSendInitTokenTx({
    transfer: {
      fee: FEE,
      info: 'Shiny',
      tokenPayments: [{ PaymentAddress: alice.PaymentAddress, Amount: '12345678901234567890' }],
    },
    extra: { tokenName: 'Gold', tokenSymbol: 'GLD' },
  })
  // Beyond 9,007,199,254,740,991 a number loses digits, so this amount travels and is compared as
  // text.
  expect(await balance(alice, tokenID)).toBe('12345678901234567890')
  expect((await alice.getKeyInfo())?.coinindex).toEqual({ [tokenID]: 1 })

  // Two things leave in one transaction: the burnt token, and 500 units of QIV to the account that
  // stands for the bridge. The burn is one unit short of the minted amount, so a rounding error
  // would show in the 1 that remains.
  const { txId } = await alice.createAndSendBurningRequestTx({
    transfer: { fee: FEE, tokenID, qivPayments: [{ paymentAddress: bridge.PaymentAddress, amount: 500 }], info: '7' },
    extra: { burnAmount: '12345678901234567889', remoteAddress: '0xabc', burningType: BurningRequestMeta },
  })
  expect([await balance(alice, tokenID), await balance(bridge)]).toEqual([1, 500])
  expect(devnet.chain.burns()).toContainEqual(
    expect.objectContaining({
      txId,
      amount: 12345678901234567889n,
      remoteAddress: '0xabc',
      info: '7',
      type: BurningRequestMeta,
    }),
  )
  const { txsTransactor, txsReceiver } = await alice.getTxsHistory({ tokenID })
  expect(txsTransactor.map(row => [row.txId, row.receiverAddress])).toEqual([[txId, alice.getBurnerAddress()]])
  expect(txsReceiver).toEqual([expect.objectContaining({ amount: '12345678901234567890', memo: 'Shiny' })])
})

test('too many small coins are refused with the advice to join them, and joined', async () => {
  const { account: alice } = await newWallet()
  const { account: bob } = await newWallet()
  const count = constants.MAX_INPUT_PER_TX + 5
  for (let coin = 0; coin < count; coin += 1) devnet.chain.give(alice.PaymentAddress, QIVIDSTR, 1000)
  // The ten fees make 1000, one coin's worth. Amount and fee then come to 900 less than all coins
  // together, so not one of them can be spared and the send needs five inputs more than the limit.
  const amount = count * 1000 - 10 * FEE
  await expect(send(alice, bob, amount)).rejects.toMatchObject({ code: 'WEB_JS_ERROR(-3006)' })
  expect(alice.coinUTXOs?.[QIVIDSTR]).toBe(count)
  expect(await alice.defragmentNativeCoin(0, 0, 10, 3)).toHaveLength(3)
  await send(alice, bob, amount)
  expect(await balance(bob)).toBe(amount)
  // Three joining transactions and the send cost four of the ten fees left over, so six remain.
  expect(await balance(alice)).toBe(6 * FEE)
})

test('a shield and an unshield show once each in the history, with the coins on the way', async () => {
  const { account: alice } = await rich()
  const { Address } = await ask('eta/generate', {
    AddressType: 1,
    CurrencyType: 1,
    WalletAddress: alice.PaymentAddress,
    PrivacyTokenAddress: ETH,
  })
  devnet.controls.deposit(Address!, '0.5')
  const history = () => alice.getTxsHistory({ tokenID: ETH, isShadeToken: true })
  // Asks again every 20 ms until the list has exactly this many rows, all with this status. The
  // count is checked as well because `every` is true for an empty list. Nothing here ends the wait
  // but the time limit of the test.
  const until = async (status: string, count: number) => {
    for (;;) {
      const { txsShadeToken: rows } = await history()
      if (rows.length === count && rows.every(row => row.statusMessage === status)) return
      await new Promise(resolve => setTimeout(resolve, 20))
    }
  }
  await until('Success', 1)
  const amount = Number(await balance(alice, ETH))
  const shielded = await history()
  expect(shielded.txsShadeToken).toEqual([
    expect.objectContaining({
      isShieldTx: true,
      quorlanAmount: amount,
      isShielding: false,
      cancelable: false,
      tokenID: ETH,
    }),
  ])
  // The coins that the shield brought belong to its row and must not be listed a second time as
  // received.
  expect(shielded.txsReceiver).toEqual([])
  expect(await alice.handleGetShadeTokenHistoryById({ history: { ...shielded.txsShadeToken[0]! } })).toEqual(
    shielded.txsShadeToken[0],
  )

  const outside = `0x${'ab'.repeat(20)}`
  // The offer comes before the burn, which carries its ID as `info` and pays its FeeAddress.
  // Afterwards the service is told the id of the transaction, which ties the two together.
  const offer = await ask('eta/estimate-fees', {
    TokenID: ETH,
    PrivacyTokenAddress: ETH,
    CurrencyType: 1,
    AddressType: 2,
    QuorlanAmount: String(amount),
    PaymentAddress: outside,
    WalletAddress: alice.PaymentAddress,
  })
  const { txId } = await alice.createAndSendBurningRequestTx({
    transfer: {
      fee: FEE,
      tokenID: ETH,
      info: String(offer.ID),
      qivPayments: [{ paymentAddress: offer.FeeAddress!, amount: 5 }],
    },
    extra: { burnAmount: amount, remoteAddress: outside, burningType: BurningRequestMeta },
  })
  await ask('eta/add-tx-withdraw', { ID: offer.ID, QuorlanTx: txId })
  await until('Success', 2)
  expect(await balance(alice, ETH)).toBe(0)
  const both = await history()
  expect([both.txsTransactor, both.txsReceiver]).toEqual([[], []])

  // While the service refuses, its last list stands. Without one, the chain's part still shows what came and went.
  devnet.controls.refuseTokens(true)
  expect(await history()).toEqual({ ...both, isPartial: true })
  // The same service under a spelling with a slash at the end. After this call no earlier list
  // stands in, so the shade rows are empty and the chain's rows appear instead.
  alice.setRPCApiServices(`${devnet.url}/api/`)
  const { txsTransactor, txsReceiver, txsShadeToken } = await history()
  expect([txsTransactor[0]?.txTypeStr, txsReceiver.length, txsShadeToken]).toEqual(['Unshield', 1, []])
  // The bridge's fee is QIV, which stays here.
  const { txsTransactor: fees } = await alice.getTxsHistory({ tokenID: QIVIDSTR, isShadeToken: false })
  expect(fees[0]).toMatchObject({ txId, txTypeStr: 'Unshield fee', amount: 5 })
  devnet.controls.refuseTokens(false)
})

test("when QIV leaves through the bridge, its history tells the bridge's fee from the amount", async () => {
  const { account: alice } = await rich()
  const { PaymentAddress } = (await newWallet()).account
  await alice.createAndSendBurningPegQIVRequestTx({
    transfer: { fee: FEE, tokenID: QIVIDSTR, info: '', qivPayments: [{ paymentAddress: PaymentAddress, amount: 5 }] },
    extra: { burnAmount: QIV, remoteAddress: `0x${'ab'.repeat(20)}`, burningType: BurningQIVERC20RequestMeta },
  })
  const { txsTransactor } = await alice.getTxsHistory({ tokenID: QIVIDSTR, isShadeToken: false })
  // Amount and bridge fee are both QIV here. The 5 paid to the bridge is added to the network fee,
  // 105 in all, and not to the amount.
  expect(txsTransactor[0]).toMatchObject({ txTypeStr: 'Unshield', amount: QIV, fee: FEE + 5 })
  const [stored] = await alice.getPrivacyTokenTxHistoryByTokenID(QIVIDSTR)
  expect(stored).toMatchObject({ amountNativeToken: QIV, feeNativeToken: FEE + 5 })
})

test('a portal coin comes in and goes out through the portal', async () => {
  const { account: alice } = await rich()
  expect(await alice.handleCheckIsPortalToken({ tokenID: ETH })).toBe(false)
  expect(await alice.handleCheckIsPortalToken({ tokenID: BTC })).toBe(true)
  // Neither a failure nor nonsense passes for a "no".
  for (const answer of [
    { status: 503, body: {} },
    { status: 200, body: { Result: {} } },
  ]) {
    // The fault has no end of its own, so it is healed within the loop, before the next answer is
    // planned.
    devnet.controls.fail({ path: '/portal/coins/', answer, times: Infinity })
    await expect(alice.handleCheckIsPortalToken({ tokenID: BTC })).rejects.toThrow()
    devnet.controls.heal()
  }
  const qlnAddress = alice.PaymentAddress
  await expect(
    alice.handleGenerateShieldingAddress({ tokenID: ETH, qlnAddress, chainName: 'mainnet' }),
  ).rejects.toThrow('Shielding address is not compatible')
  const shieldingAddress = await alice.handleGenerateShieldingAddress({
    tokenID: BTC,
    qlnAddress,
    chainName: 'mainnet',
  })
  const registration = { qlnAddress, shieldingAddress }
  expect(await alice.handleCheckPortalShieldingAddresssExisted(registration)).toBe(false)
  expect(await alice.handleAddPortalShieldingAddresss(registration)).toBe(true)
  expect(await alice.handleCheckPortalShieldingAddresssExisted(registration)).toBe(true)

  devnet.controls.deposit(shieldingAddress, '0.25')
  const history = () => alice.getTxsHistory({ tokenID: BTC, isShadeToken: true })
  const until = async (count: number) => {
    // Counts finished rows only. Both words are accepted as the end of a row, so one wait serves
    // shields and unshields.
    while ((await history()).txsPortal.filter(({ statusStr }) => /Success|Complete/.test(statusStr)).length < count) {
      await new Promise(resolve => setTimeout(resolve, 20))
    }
    return history()
  }
  const shielded = await until(1)
  const amount = Number(await balance(alice, BTC))
  expect(shielded.txsPortal).toEqual([expect.objectContaining({ amount, externalAddress: shieldingAddress })])
  expect(shielded.txsReceiver).toEqual([])
  // Refreshing a single row must give just what the list gave, or the two views of one transfer
  // would differ.
  expect(await alice.updateStatusShieldPortalTx(shielded.txsPortal[0]!, BTC)).toEqual(shielded.txsPortal[0])

  const { txId } = await alice.createAndSendUnshieldPortalV4RequestTx({
    transfer: { fee: FEE, tokenID: BTC, qivPayments: [], info: '' },
    extra: { unshieldAmount: amount, remoteAddress: shieldingAddress, burningType: PortalV4UnshieldRequestMeta },
  })
  const unshield = (await until(2)).txsPortal.find(row => row.txId === txId)!
  expect(unshield).toMatchObject({ amount, fee: FEE, externalAddress: shieldingAddress })
  expect(await alice.updateStatusUnShieldPortalTx(unshield)).toEqual(unshield)
  expect(await balance(alice, BTC)).toBe(0)
})

test('a network whose data was wiped is read anew', async () => {
  const { account: alice } = await newWallet()
  const look = async (amount: number, port = 0) => {
    const network = await startDevnet({ port, blockTime: 0 })
    alice.setRPCClient(`${network.url}/node`)
    network.chain.give(alice.PaymentAddress, QIVIDSTR, amount)
    expect(await balance(alice)).toBe(amount)
    expect((await alice.getTxsHistory({ tokenID: QIVIDSTR })).txsReceiver).toEqual([
      expect.objectContaining({ amount }),
    ])
    await network.close()
    return Number(new URL(network.url).port)
  }
  // The inner call runs first and its port goes to the outer one. Both networks therefore have the
  // same address, but the second knows nothing of the first. A wallet that kept its old coins
  // would not arrive at exactly 7.
  await look(7, await look(5))
})
