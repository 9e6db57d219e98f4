import { HEADER_TABS, TRANSACTION_FEE } from '@/constants/legacyLiquidity'
import type { holderOf } from '@/screens/wallet/state/account/holderOf'
import { payOnce } from '@/services/payOnce'
import { accountServices } from '@/services/wallet/accountServices'
import type { LiquidityField, TabName } from './liquidityTypes'
import { shareToRemove } from './shareMath'

type Holder = ReturnType<typeof holderOf>

/** Hands a request to the chain. */
export type Send = () => Promise<unknown>

/** What confirming an activity sends; nothing while its record doesn't hold a whole request of this account. */
export const liquidityRequest = (
  { account, wallet }: Holder,
  tabName: TabName,
  field: LiquidityField,
): Send | undefined => {
  const { inputToken, outputToken, inputValue, outputValue, owner } = field
  const payer = account.PaymentAddress
  if (!inputToken || !outputToken || (owner && owner !== payer)) return undefined
  // A filter that failed leaves the newly chosen coin beside the amounts of the one before.
  if (field.pair && !(outputToken.id in field.pair)) return undefined

  const pool = { account, wallet, fee: TRANSACTION_FEE, tokenID1: inputToken.id, tokenID2: outputToken.id }
  // One amount is typed and the other follows the price; a new price doesn't make a new payment.
  const activity = ['older liquidity', tabName, payer, pool.tokenID1, pool.tokenID2]
  const bySecond = tabName === HEADER_TABS.Withdraw ? [] : [[...activity, 'second', outputValue]]
  const once = (amount: number, send: Send) => () => payOnce([...activity, amount], send, bySecond)

  if (tabName === HEADER_TABS.Add)
    return once(inputValue, () =>
      accountServices.createAndSendTxsWithContributions({
        ...pool,
        symbol1: inputToken.symbol,
        symbol2: outputToken.symbol,
        contributedAmount1: inputValue,
        contributedAmount2: outputValue,
      }),
    )

  if (tabName === HEADER_TABS.Remove) {
    // Without the share's worth, any amount would give up all of it.
    if (!field.maxInputShareOriginal) return undefined
    return once(inputValue, () =>
      accountServices.createAndSendWithdrawContributionTx({
        ...pool,
        withdrawalShareAmt: shareToRemove(field),
        amount1: inputValue,
        amount2: outputValue,
      }),
    )
  }

  const withdrawalFeeAmt = field.withdrawFeeValue ?? 0
  return once(withdrawalFeeAmt, () =>
    accountServices.createAndSendWithdrawContributionFeeTx({ ...pool, withdrawalFeeAmt }),
  )
}

/** One more half under the pair id of a contribution that waits. */
export const secondHalfRequest =
  (
    { account, wallet }: Holder,
    { pairID, tokenID, amount }: { pairID: string; tokenID: string; amount: number },
  ): Send =>
  () =>
    // A refund and a retry count as one payment: after either, the other would be left waiting alone.
    payOnce(['older second half', account.PaymentAddress, pairID], () =>
      accountServices.createAndSendTxWithRetryContribution({
        account,
        wallet,
        tokenID,
        amount,
        pairID,
        fee: TRANSACTION_FEE,
      }),
    )
