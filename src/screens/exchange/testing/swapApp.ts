/*
 * Starts the swap's logic against a local chain and returns its thunks and selectors, along with
 * helpers that play the user. The order of the start matters: the network's address goes into the
 * environment before the swap's modules are required, then come the server, the wallet, the store,
 * the coin list and the form. The helpers share one store and the address of the account opened
 * last. A test calls openAccount first, then setUp for a pair, enter for an amount and answered to
 * wait for the chain.
 */
import type { Wallet } from 'chain-sdk'
import { change, lifecycle } from '@/components/form/state/formSlice'
import { QIV_ID } from '@/constants/tokenIds'
import type { AppStore } from '@/store/configureStore'
import { FORM_SWAP } from '../state/swap/swapConstants'
import type { SwapSide } from '../state/swap/swapTypes'

/**
 * `typeof import` gives types only and loads nothing at run time, so these modules stay unloaded
 * until startSwapApp requires them.
 */
type Swap = typeof import('../state/swap/fillActions') &
  typeof import('../state/swap/historyActions') &
  typeof import('../state/swap/pairActions') &
  typeof import('../state/swap/quoteActions') &
  typeof import('../state/swap/sendActions') &
  typeof import('../state/swap/setUpActions') &
  typeof import('../state/swap/swapFormSelectors') &
  typeof import('../state/swap/swapHistorySelectors') &
  typeof import('../state/swap/swapSelectors') &
  typeof import('../state/swap/swapSlice')

/** What only a test file may import. */
interface Surroundings {
  devnet: {
    url: string
    chain: {
      give(address: string, tokenId: string, amount: number): unknown
      balance(address: string, tokenId: string): bigint
    }
  }
  /**
   * An answer of false means "not yet"; anything else is the result.
   */
  until: <T>(ask: () => Promise<T | false> | T | false) => Promise<T>
  loadStore: () => AppStore
}

export type SwapApp = Awaited<ReturnType<typeof startSwapApp>>

/** The swap's thunks on the test network of a real local network, without a screen. */
export const startSwapApp = async ({ devnet, until, loadStore }: Surroundings) => {
  jest.spyOn(console, 'debug').mockImplementation()
  // Addresses are fixed when the app loads, so it loads only now.
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  // Import statements would run before the environment is set above, whereas require runs in its
  // place.
  const swap: Swap = {
    ...require('../state/swap/fillActions'),
    ...require('../state/swap/historyActions'),
    ...require('../state/swap/pairActions'),
    ...require('../state/swap/quoteActions'),
    ...require('../state/swap/sendActions'),
    ...require('../state/swap/setUpActions'),
    ...require('../state/swap/swapFormSelectors'),
    ...require('../state/swap/swapHistorySelectors'),
    ...require('../state/swap/swapSelectors'),
    ...require('../state/swap/swapSlice'),
  }
  const { builtInServers } = require('@/services/wallet/builtInServers')
  const testnet = builtInServers.find(({ id }: { id: string }) => id === 'testnet')
  await require('@/services/wallet/Server').Server.setDefault(testnet)
  const { walletManager } = require('@/services/wallet/walletManager')
  const wallet: Wallet = await walletManager.initWallet('$testnet-master-test', 'Test')
  const { dispatch, getState } = loadStore()
  dispatch(require('@/screens/wallet/state/walletSlice').setWallet(wallet))
  await dispatch(require('@/screens/coins/state/tokenActions').getShadeTokenList())
  // No screen registers the form here, so it is set up by hand. `texts` relies on its being there.
  dispatch(lifecycle.initialize(FORM_SWAP, { selltoken: '', buytoken: '', slippagetolerance: '', feetoken: '' }))

  const toasts: string[] = []
  require('@/services/toast').setToastHost(({ message }: { message: string }) => void toasts.push(message))

  let accounts = 0
  // Empty until the first openAccount, so `give` and `balance` need an open account.
  let address = ''
  const { actionUpdateDefaultAccount, setListAccount } = require('@/screens/wallet/state/account/accountActions')

  /** Makes a new account with these base units the one in use. */
  const openAccount = async (coins: Record<string, number> = {}) => {
    const name = `Trader${++accounts}`
    await require('@/services/wallet/accountServices').accountServices.createAccount(name, wallet)
    address = wallet.getAccountByName(name)!.PaymentAddress
    // `coins` is spread last and wins over the default: { [QIV_ID]: 5 } gives 5 base units of QIV,
    // not 1000e9.
    for (const [tokenId, amount] of Object.entries({ [QIV_ID]: 1000e9, ...coins }))
      devnet.chain.give(address, tokenId, amount)
    dispatch(setListAccount(await wallet.listAccount()))
    dispatch(actionUpdateDefaultAccount({ name, PaymentAddress: address }))
    dispatch(require('@/screens/coins/state/tokenCreators').setListToken([]))
  }

  const { isGettingBalance } = require('@/screens/coins/state/coinLists')
  const setUp = async (selltoken: string, buytoken: string) => {
    await dispatch(swap.actionInitSwapForm({ defaultPair: { selltoken, buytoken } }))
    // Waits until no coin is left whose balance is still being read, so that a test doesn't quote
    // or send with half the balances.
    await until(() => !isGettingBalance(getState()).length)
  }

  const write = (field: string, text: string) => void dispatch(change(FORM_SWAP, field, text))

  /** As the screen does it: typing empties the other side, and the end of editing asks for a quote. */
  const enter = (field: SwapSide, text: string) => {
    write(field, text)
    write(field === 'selltoken' ? 'buytoken' : 'selltoken', '')
    // The caller gets the promise of the quote and can await it before reading the other side.
    return dispatch(swap.actionEstimateTrade({ field }))
  }

  /** The newest swap of the history, once the chain has answered it. */
  const answered = () =>
    until(async () => {
      await dispatch(swap.actionFetchHistory())
      const [order] = swap.swapHistorySelector(getState()).history
      // A missing order or one without a response becomes false, which makes `until` ask again,
      // with a fresh fetch each time.
      return !!order?.respondTxs?.length && order
    })

  return {
    ...swap,
    dispatch,
    getState,
    toasts,
    openAccount,
    setUp,
    write,
    enter,
    answered,
    texts: () => getState().form[FORM_SWAP]!.values as Record<string, string>,
    info: () => swap.swapInfoSelector(getState()),
    // Pays on the chain only. The store isn't told and keeps its old balance until it reads again.
    give: (tokenId: string, amount: number) => void devnet.chain.give(address, tokenId, amount),
    // A Number is exact up to about 9e15 base units, far above the 1e12 of QIV that an account
    // starts with.
    balance: (tokenId: string) => Number(devnet.chain.balance(address, tokenId)),
  }
}
