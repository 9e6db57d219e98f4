/*
 * Loads the balance of the coin being sold, along with that of QIV, and may suggest an amount to
 * trade. `getInputBalance` asks and formats, while the action decides whether its answer still
 * counts, fills in the suggestion and then stores the balances with their coin and account. The
 * next load compares against that stored coin and account. The load counter belongs to the module,
 * so it is shared by all stores.
 */
import { PrivacyVersion, QIVIDSTR } from 'chain-sdk'
import {
  getAccountNameByAccount,
  getPaymentAddress,
  type MaybeAccount,
  type MaybeWallet,
} from '@/services/wallet/accountRecord'
import { accountServices } from '@/services/wallet/accountServices'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { formatUtils } from '@/utils/numbers/formatUtils'
import type { Thunk } from '@/utils/store/state'
import { amountText } from './amountTexts'
import { actionChangeInputText } from './formActions'
import { actionUpdateBalance } from './tradeSlice'
import type { TradeToken } from './tradeTypes'

interface Holder {
  account: MaybeAccount
  wallet: MaybeWallet
}

/** One coin, or all that there is when that is less. */
const suggestedText = (balance: number, { shadeDecimals }: TradeToken): string => {
  // An empty text clears the amount field when there is nothing to trade.
  if (!balance) return ''
  // With 6 decimals a balance of 500000 is 0.5 coins and suggests "0.5"; 3000000 is 3 coins and
  // suggests "1".
  const coins = convertUtils.toHumanAmount(balance, shadeDecimals)
  return coins < 1 ? String(formatUtils.toFixed(coins, shadeDecimals)) : '1'
}

export const getInputBalance = async ({ account, wallet, inputToken }: Holder & { inputToken: TradeToken }) => {
  const balanceOf = (tokenID: string) =>
    accountServices.getBalance({ account, wallet, tokenID, version: PrivacyVersion.ver2 })
  const tokenId = inputToken.id || inputToken.tokenId || ''
  // When the coin is QIV, this answer serves for both balances and saves a second request.
  const inputBalance = await balanceOf(tokenId)
  return {
    newInputText: suggestedText(inputBalance, inputToken),
    qivBalance: tokenId === QIVIDSTR ? inputBalance : await balanceOf(QIVIDSTR),
    inputBalance,
    inputBalanceText: amountText(inputBalance, inputToken),
  }
}

let newestLoad = 0

/** A new coin or account also gets an amount suggested. Of loads that overlap only the newest writes. */
export const actionLoadInputBalance =
  ({ account, wallet }: Holder): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Taken before the first await, so the numbers follow the order in which loads were started.
    const load = ++newestLoad
    try {
      const { inputToken } = getState().trade
      const { newInputText, ...balances } = await getInputBalance({ account, inputToken, wallet })
      // Read again because the user may have typed or chosen another coin during the wait.
      const { lastInputToken, lastAccount, outputText, inputToken: chosen } = getState().trade
      // Both checks are needed: a newer load can be for the same coin, and a new coin can be
      // chosen without a load having started.
      if (load !== newestLoad || chosen.id !== inputToken.id) return

      // By what names them: the records are made anew whenever a balance is refreshed.
      const holder = { name: getAccountNameByAccount(account), paymentAddress: getPaymentAddress(account) }
      const isSame =
        lastInputToken?.id === inputToken.id &&
        lastAccount?.name === holder.name &&
        lastAccount.paymentAddress === holder.paymentAddress
      const hasNoOutput = !outputText || outputText === '0'
      // A new coin or account takes even an empty suggestion, so the old amount doesn't linger.
      // Otherwise a suggestion goes in only if it has text and no output stands in the form.
      if (!isSame || (newInputText && hasNoOutput)) dispatch(actionChangeInputText(newInputText))
      // `holder` has just the name and the address, so the rest of the account record, its key
      // included, stays out of the state.
      dispatch(actionUpdateBalance({ ...balances, lastInputToken: inputToken, lastAccount: holder }))
    } catch (error) {
      // When a request fails, the earlier balances stay and the caller's promise still resolves.
      console.debug('TRADE LOAD INPUT BALANCE WITH ERROR: ', error)
    }
  }
