/** The account service over a real local network. */
import {
  ACCOUNT_CONSTANT,
  AccountWallet,
  isMaybeSent,
  newMnemonic,
  PrivacyVersion,
  QIVIDSTR,
  type UnspentCoin,
  type Wallet,
} from 'chain-sdk'
import { startDevnet, type Devnet } from 'devnet'
import { userMessages } from '@/errors/userMessages'
import { memoryStore } from '@/platform/testing/keyValueStore'

/**
 * One whole coin in the smallest units, in which amounts and balances are counted here.
 */
const QIV = 1_000_000_000
const FEE = ACCOUNT_CONSTANT.MAX_FEE_PER_TX
const version = PrivacyVersion.ver2

let devnet: Devnet
/**
 * Only types are taken from these three modules at this point. They are loaded in `beforeAll`,
 * once the network's address is known; an import at the top would run before that.
 */
let accountServices: typeof import('./accountServices').accountServices
let walletManager: typeof import('./walletManager').walletManager
let passphraseService: typeof import('./passphraseService').passphraseService
let wallet: Wallet

beforeAll(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  // Has to come after the start, which settles the address, and before the three `require` calls
  // below.
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  // Addresses are fixed when the app loads.
  ;({ accountServices } = require('./accountServices'))
  ;({ walletManager } = require('./walletManager'))
  ;({ passphraseService } = require('./passphraseService'))
  // The tests share this wallet and run in order, so accounts made by one are still there for the
  // next. A new wallet already holds the account "Anon".
  wallet = await walletManager.initWallet('$mainnet-master-test', 'Test')
})
afterAll(() => devnet.close())
// A test that fails between `killAtWrite` and its own restart would otherwise leave a dead store
// to the next one.
afterEach(() => memoryStore.restart())

const names = () => wallet.MasterAccount.child.map(({ name }) => name)
/**
 * Opens the wallet a second time from storage, into an object of its own. Compared with `names`,
 * it tells whether a change was really saved or exists only in memory.
 */
const reopened = async () => {
  const opened = await walletManager.openWallet(await passphraseService.getPassphrase(), wallet.Name)
  return opened.MasterAccount.child.map(({ name }) => name)
}

test('a balance is never that of a look that began before it was asked for', async () => {
  const read = jest.spyOn(wallet.getAccountByName('Anon')!, 'getBalance')
  // The first look finds 0 and the second 7, as if money arrived between them.
  read.mockResolvedValueOnce(0).mockResolvedValueOnce(7)
  const ask = () => accountServices.getBalance({ account: { name: 'Anon' }, wallet, tokenID: 'coin' })
  // The second request comes while the first look is still under way. It may not share that look's
  // 0 and gets a look of its own, hence 7.
  expect(await Promise.all([ask(), ask()])).toEqual([0, 7])
  // The third request is answered with the 7 already read: the count, taken after the answer, is
  // still 2.
  expect([await ask(), read.mock.calls.length]).toEqual([7, 2])
  // The next test reads the balance of the same account object and needs the real method.
  read.mockRestore()
})

test('sends between two accounts; balances are right to the last unit, the fee included', async () => {
  // The two records spell the name's field differently on purpose; `getAccountNameByAccount`
  // accepts both.
  const [alice, bob] = [{ AccountName: 'Anon' }, { accountName: 'Bob' }]
  const receiver = await accountServices.createAccount('Bob', wallet)
  devnet.chain.give(wallet.getAccountByName('Anon')!.PaymentAddress, QIVIDSTR, 100 * QIV)
  const balances = () =>
    Promise.all([alice, bob].map(account => accountServices.getBalance({ account, wallet, tokenID: QIVIDSTR })))
  expect(await balances()).toEqual([100 * QIV, 0])
  // Without a replacement the spy still calls the real method, so it only counts. Nothing has
  // changed since the last look, so the account isn't asked again.
  const read = jest.spyOn(wallet.getAccountByName('Anon')!, 'getBalance')
  await balances()
  expect(read).not.toHaveBeenCalled()
  read.mockRestore()

  const { txId } = await accountServices.createAndSendNativeToken({
    account: alice,
    wallet,
    qivPayments: [{ PaymentAddress: receiver.PaymentAddress, Amount: 1_234_567_891, Message: 'for lunch' }],
    fee: FEE,
    info: 'for lunch',
    txType: ACCOUNT_CONSTANT.TX_TYPE.SEND,
    version,
  })
  expect(await accountServices.getProgressTx(alice, wallet)).toBe(100)
  // The payment is listed first in the sender's history, under the id that sending returned.
  expect((await accountServices.getTxsTransactor({ account: alice, wallet, tokenID: QIVIDSTR }))[0]!.txId).toBe(txId)

  // Nothing that was read before the payment is served after it, nor what was read just before a payout.
  const left = 100 * QIV - 1_234_567_891 - FEE
  // The sender bears the fee: 100,000,000,000 - 1,234,567,891 leaves 98,765,432,109, less `FEE`.
  // The receiver gets the exact amount.
  expect(await balances()).toEqual([left, 1_234_567_891])
  // This payout bypasses the account service, so no operation of the app announces it, yet the
  // next look must include the 5 units.
  devnet.chain.give(wallet.getAccountByName('Anon')!.PaymentAddress, QIVIDSTR, 5)
  expect(await balances()).toEqual([left + 5, 1_234_567_891])
})

test('mints a token, sends it with a service fee beside it, and burns some of it', async () => {
  const account = { name: 'Minter' }
  const minter = await accountServices.createAccount('Minter', wallet)
  const other = await accountServices.createAccount('Other', wallet)
  // The minter needs coins of its own before it can mint, because both transactions below take
  // their fee from them.
  devnet.chain.give(minter.PaymentAddress, QIVIDSTR, QIV)
  const common = { account, wallet, fee: FEE }
  const { tokenID } = await accountServices.createSendInitShadeToken({
    ...common,
    tokenName: 'Apple',
    tokenSymbol: 'APL',
    tokenAmount: '5000',
  })
  await accountServices.createAndSendPrivacyToken({
    ...common,
    tokenID,
    tokenPayments: [{ PaymentAddress: other.PaymentAddress, Amount: 1200 }],
    qivPayments: [{ PaymentAddress: other.PaymentAddress, Amount: 7 }],
    txType: ACCOUNT_CONSTANT.TX_TYPE.SEND,
    version,
  })
  const balanceOf = (name: string, id: string) => accountServices.getBalance({ account: { name }, wallet, tokenID: id })
  // Of the 5000 minted, which go to the minter itself, 1200 are sent on and 3800 stay.
  expect(await Promise.all([balanceOf('Minter', tokenID), balanceOf('Other', tokenID)])).toEqual([3800, 1200])
  // The minter paid two fees, one for minting and one for sending, and the 7 units beside the
  // tokens. The receiver paid nothing.
  expect(await Promise.all([balanceOf('Minter', QIVIDSTR), balanceOf('Other', QIVIDSTR)])).toEqual([
    QIV - 2 * FEE - 7,
    7,
  ])
})

test('a failed save leaves memory and storage telling the same story', async () => {
  const { aesKey } = await passphraseService.getPassphrase()
  await accountServices.createAccount('Kept', wallet)
  // A second wallet supplies a private key that the first doesn't hold yet, so that there is
  // something to import.
  const foreign = await walletManager.importWallet(newMnemonic(), '$mainnet-master-foreign')
  const privateKey = foreign.MasterAccount.child[0]!.getPrivateKey()
  const kept = wallet.getAccountByName('Kept')!.getPrivateKey()
  const before = names()
  // Functions rather than promises, because each change runs twice: first against a failing store,
  // then against a working one.
  const changes = [
    () => accountServices.createAccount('New', wallet),
    () => accountServices.importAccount(privateKey, 'Imported', aesKey, wallet),
    () => accountServices.removeAccount(kept, aesKey, wallet),
  ]
  for (const change of changes) {
    // The store fails during the save, so the change must reject and also be undone in memory. The
    // restart has to come before `reopened`, which reads the same store.
    memoryStore.killAtWrite(1)
    await expect(change()).rejects.toThrow()
    memoryStore.restart()
    expect(names()).toEqual(before)
    expect(await reopened()).toEqual(before)
  }
  // So each can simply be tried again.
  for (const change of changes) await change()
  // Accounts are added at the end, in the order of the changes, and the removed one leaves no gap.
  // A leftover of the failed attempts would show up here as an extra name.
  expect(names()).toEqual([...before.filter(name => name !== 'Kept'), 'New', 'Imported'])
  expect(await reopened()).toEqual(names())
})

test('a new account lives on the shard that is asked for, on one network always on the first', async () => {
  const { Server } = require('./Server') as typeof import('./Server')
  // Reads the shard back from the new account's public key instead of trusting the request: a last
  // byte of 13 gives 13 % 8 = 5.
  const shardOf = async (name: string, shard?: number) => {
    const account = await accountServices.createAccount(name, wallet, shard)
    return accountServices.parseShard(accountServices.toSerializedAccountObj(account))
  }
  expect(await shardOf('Fifth', 5)).toBe(5)
  // A shard below the range ends up on the first one instead of being refused.
  expect(await shardOf('Below', -3)).toBe(0)
  const servers = await Server.get()
  await Server.setDefault(servers.find(({ id }) => id === 'testnode')!)
  try {
    const account = await accountServices.createAccount('Node', wallet, 5)
    // Shard 5 was asked for, but on this network the last byte itself must be 0. That is stricter
    // than `parseShard`, for which 8 or 16 would also mean shard 0.
    expect(account.texts.PublicKeyBytes).toMatch(/,0$/)
  } finally {
    // Puts the earlier list of networks back even if the check fails; later tests would otherwise
    // run with the test node as the default.
    await Server.set(servers)
  }
  expect(await reopened()).toContain('Node')
})

test('every coin of the old format has a balance; reading them leaves the account as it is', async () => {
  const [account] = wallet.MasterAccount.child
  account!.resetProgressTx()
  // Replaces the reading for one call only. It is a `function` and not an arrow because it moves
  // the progress of the very account it is called on.
  jest.spyOn(AccountWallet.prototype, 'getUnspentCoinsV1').mockImplementationOnce(async function (this: AccountWallet) {
    this.setProgressTx(50, 'Reading')
    return [{ balance: '7' }, {}] as UnspentCoin[]
  })
  // Balances come back as numbers: the text "7" becomes 7, and a coin without a balance counts as
  // 0.
  expect(await accountServices.getUnspentCoinsV1({ account, wallet })).toEqual([{ balance: 7 }, { balance: 0 }])
  // The reading had moved the progress to 50; it must be 0 again, so that no unrelated screen
  // shows it.
  expect(account!.getProgressTx()).toBe(0)
})

test('finds an account by its validator key, and all that is known of it by its name', async () => {
  const [account] = wallet.MasterAccount.child
  const { BLSPublicKey, PaymentAddress } = account!.texts
  // It is the wallet's own object, not a copy. Unlike `getAccount`, these two searches answer null
  // when nothing is found.
  expect(await accountServices.getAccountWithBLSPubKey(BLSPublicKey, wallet)).toBe(account)
  expect(await accountServices.getAccountWithBLSPubKey('other', wallet)).toBeNull()
  expect(await accountServices.getFullDataOfAccount('Anon', wallet)).toMatchObject({ name: 'Anon', PaymentAddress })
  expect(await accountServices.getFullDataOfAccount('Nobody', wallet)).toBeNull()
})

test('only a private key passes for one', () => {
  const { PrivateKey, PaymentAddress, PaymentAddressV1, ReadonlyKey, OTAKey } = wallet.MasterAccount.child[0]!.texts
  expect(accountServices.validatePrivateKey(PrivateKey)).toBe(true)
  // Near misses: the other keys and addresses of the same account, the right key with one
  // character too many, and texts too short to be a key.
  for (const text of [PaymentAddress, PaymentAddressV1, ReadonlyKey, OTAKey, `${PrivateKey}1`, 'ab', '']) {
    expect(accountServices.validatePrivateKey(text)).toBe(false)
  }
})

test('an account that the wallet lacks, and a wallet that is not there, fail before any work', async () => {
  const nobody = { AccountName: 'Nobody' }
  await expect(accountServices.getAccount(nobody, wallet)).rejects.toThrow('Can not get account wallet!')
  await expect(accountServices.getAccount({}, wallet)).rejects.toThrow('Can not get account wallet!')
  await expect(accountServices.getProgressTx(nobody, null)).rejects.toThrow('"wallet"')
  // This operation takes separate arguments and words its refusals itself. The wallet's absence is
  // what it reports here, though the account is unknown as well.
  await expect(accountServices.defragmentNativeCoin(0, 0, nobody, null)).rejects.toThrow('Missing wallet')
  await expect(accountServices.defragmentNativeCoin(0, 0, null, wallet)).rejects.toThrow('Missing account')

  const { userMessages } = require('@/errors/userMessages') as typeof import('@/errors/userMessages')
  const shown = jest.spyOn(userMessages, 'showError').mockImplementation()
  // This one doesn't reject: it shows the failure to the user and resolves.
  await accountServices.removeCacheBalance(nobody, wallet)
  expect(shown).toHaveBeenCalledWith(expect.stringContaining('Can not get account wallet!'))
})

test('a payment whose answers are all lost is known by its id, and no text invites another try', async () => {
  const own = await walletManager.initWallet('$mainnet-master-lost', 'Lost')
  const { PaymentAddress } = own.getAccountByName('Anon')!
  devnet.chain.give(PaymentAddress, QIVIDSTR, QIV)
  // The node's answers to this request get lost, often enough to outlast the repeated tries. The
  // transaction itself still arrives, as the look at the chain below proves.
  devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'lost', times: 100 })
  // Taken before the replacement, which would otherwise call itself without end.
  const { setTimeout: wait } = globalThis
  // Only the pauses between the tries are shortened, not the time that an answer may take.
  const hurry = jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation(((work: () => void, time = 0) => wait(work, time % 10_000 ? time / 100 : time)) as never)
  const error: unknown = await accountServices
    .createAndSendNativeToken({
      account: { AccountName: 'Anon' },
      wallet: own,
      qivPayments: [{ PaymentAddress, Amount: 5 }],
      fee: FEE,
      txType: ACCOUNT_CONSTANT.TX_TYPE.SEND,
      version,
    })
    .catch((failure: unknown) => failure)
  hurry.mockRestore()
  devnet.controls.heal()
  // The error carries the id under which the chain really holds the payment, so the caller can
  // look it up instead of paying twice.
  expect(isMaybeSent(error) && devnet.chain.transaction(error.txId)).toBeTruthy()

  const { ExHandler } = require('@/errors') as typeof import('@/errors')
  // Clears the calls that an earlier test may have left on this spy; they would be counted among
  // the texts below.
  const toast = jest.spyOn(userMessages, 'showError').mockReset()
  const handler = new ExHandler(error, 'Please try again.')
  handler.showErrorToast()
  handler.showErrorToast(true)
  handler.toastMessageError()
  const sentence = expect.stringMatching(/^The network did not answer. Your transaction may have been sent/)
  const shown = toast.mock.calls.map(([message]) => message)
  // Three toasts and one returned message make four texts. The fallback "Please try again." may
  // appear in none of them, and a toast that is not shown makes the list too short.
  expect([...shown, handler.getMessage('Please try again.')]).toEqual(Array(4).fill(sentence))
  toast.mockRestore()
})
