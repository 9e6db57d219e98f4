import type { AccountWallet, Wallet } from 'chain-sdk'
import accountServices from '@/services/wallet/accountServices'
import type { RootState, Thunk } from '@/utils/store/state'
import { defaultAccountWalletSelector } from './account/accountSelectors'
import { masterKeysSelector } from './master-key/masterKeySelectors'

/** Over all keychains: those of 200 accounts at once would keep every other request waiting. */
const AT_ONCE = 2

/** Each with the wallet that holds it. */
const waiting = new Map<AccountWallet, Wallet>()
/** Being asked for, or answered. Only until nobody waits: a network that began anew has tickets for everybody again. */
const asked = new Set<AccountWallet>()
let underWay = 0

/** The account in use goes first. One that was removed meanwhile, alone or with its keychain, is left out. */
const takeNext = (state: RootState) => {
  const inUse = defaultAccountWalletSelector(state) as AccountWallet
  for (const account of [inUse, ...waiting.keys()]) {
    const wallet = waiting.get(account)
    waiting.delete(account)
    const isHeld = wallet?.MasterAccount.child.includes(account)
    if (isHeld && masterKeysSelector(state).some(key => key.wallet === wallet)) return { account, wallet }
  }
  return undefined
}

/** Failures are of no interest to the user: the next start tries again. */
const askInTurn = (): Thunk<Promise<void>> => async (_, getState) => {
  while (underWay < AT_ONCE) {
    const next = takeNext(getState())
    if (!next) break
    underWay += 1
    asked.add(next.account)
    try {
      const account = await accountServices.getAccount(next.account, next.wallet)
      await account.requestAirdropNFT()
    } catch (error) {
      asked.delete(next.account)
      console.debug('An account got no answer about its first ticket', error)
    }
    underWay -= 1
  }
  if (!underWay) asked.clear()
}

/** Asks for a free access ticket of the exchange for every account of the wallets. */
export const actionRequestAirdropNFTForListAccount =
  (...wallets: (Wallet | null | undefined)[]): Thunk<Promise<void>> =>
  async dispatch => {
    for (const wallet of wallets)
      for (const account of wallet?.MasterAccount.child ?? []) if (!asked.has(account)) waiting.set(account, wallet!)
    await Promise.all(Array.from({ length: AT_ONCE }, () => dispatch(askInTurn())))
  }
