import { publicKeyOfAddress } from '../chain/addresses'
import { toAmount, type AmountLike } from '../chain/amounts'
import type { NodeTransaction } from '../chain/node'
import { pause } from '../chain/pause'
import { mintedTokenID } from '../chain/requests'
import { signTransaction, type Metadata, type Output, type Transaction } from '../chain/transaction'
import { ACCOUNT_CONSTANT, QIVIDSTR } from '../constants'
import { isMaybeSent } from '../errors'
import type { AccountWallet } from './AccountWallet'
import { release } from './coinBook'
import { deliver } from './deliver'
import { takeCoins, type TakenCoins } from './takeCoins'
import type { TxHandler, TxHashHandler, TxResult } from './types'
import { changeUnsettled, dropUnsettled } from './unsettled'

/** What a transaction shall do. Coins, change and signature follow from it. */
export interface Plan {
  outputs: Output[]
  /** base units of QIV; the usual fee when absent */
  fee?: AmountLike
  info?: string
  metadata?: Metadata
  /** Payments in a token that this transaction makes. */
  mint?: Omit<Output, 'tokenID'>[]
  /** Joins so many of the smallest QIV coins instead of choosing coins for the payments. */
  join?: number
  txHandler?: TxHandler
  txHashHandler?: TxHashHandler
}

/**
 * Builds, signs and sends one transaction. Every transaction of an account goes this way.
 *
 * The progress rises with the steps that are really done, ends at exactly 100, and falls back to 0 on a
 * failure. Until the transaction is handed to the node a failure changes nothing at all.
 */
export const transact = async (account: AccountWallet, plan: Plan): Promise<TxResult & { mintedTokenID?: string }> => {
  let step = ''
  const progress = (percent: number, message: string) => {
    step = message
    account.setProgressTx(percent, message)
  }
  let finish = () => {}
  const sending = new Promise<void>(resolve => {
    finish = resolve
  })
  let taken: TakenCoins | undefined
  try {
    progress(5, 'Looking up coins')
    const fee = toAmount(plan.fee ?? ACCOUNT_CONSTANT.MAX_FEE_PER_TX, 'fee')
    taken = await takeCoins(account, { sending, join: plan.join, ...requirements(account, plan.outputs, fee) })
    const { inputs, spends, validUntil } = taken.reservation
    const { chain } = taken.book

    progress(25, 'Building the transaction')
    await pause()
    const { transaction, minted } = build(account, plan, fee, taken)
    progress(40, 'Signing the transaction')
    await pause()
    const signed = signTransaction(transaction, account.keys.privateKey)
    await plan.txHandler?.({ txId: signed.id, rawTx: signed.raw })

    const record = nodeTransactionOf(transaction, signed.id)
    const amounts = Object.fromEntries([...spends].map(([tokenID, amount]) => [tokenID, amount.toString()]))
    await changeUnsettled(account, list => [
      ...list,
      { chain, inputs, spends: amounts, validUntil, transaction: record },
    ])

    progress(60, 'Sending the transaction')
    const settled = () => dropUnsettled(account, [signed.id]).catch(() => undefined)
    const tell = async () => {
      try {
        await plan.txHashHandler?.({ txId: signed.id })
      } catch {
        // The caller's record of it failed; the transaction stands.
      }
    }
    const { lockTime } = await deliver(account.rpc, signed).catch(async (error: unknown) => {
      // If a burn was sent after all, its coins can only be claimed with the caller's record.
      await (isMaybeSent(error) ? tell() : settled())
      throw error
    })

    // The coins are spent now, whatever happens below.
    progress(90, 'The network has accepted the transaction')
    await tell()
    await settled()
    progress(100, 'Done')
    return { txId: signed.id, lockTime, ...(minted && { mintedTokenID: minted }) }
  } catch (error) {
    if (taken && !isMaybeSent(error)) release(taken.book, taken.reservation)
    account.setProgressTx(0, `${isMaybeSent(error) ? 'No answer' : 'Failed'}: ${step}`)
    throw error
  } finally {
    if (taken) taken.reservation.sending = undefined
    finish()
  }
}

const requirements = (account: AccountWallet, outputs: Output[], fee: bigint) => {
  const needs = new Map([[QIVIDSTR, fee]])
  const spends = new Map([[QIVIDSTR, fee]])
  for (const { address, tokenID, amount } of outputs) {
    needs.set(tokenID, (needs.get(tokenID) ?? 0n) + amount)
    if (publicKeyOfAddress(address) !== account.texts.PublicKey)
      spends.set(tokenID, (spends.get(tokenID) ?? 0n) + amount)
  }
  return { needs, spends }
}

const build = (account: AccountWallet, plan: Plan, fee: bigint, { coins, reservation }: TakenCoins) => {
  const address = account.PaymentAddress
  const { inputs, validUntil } = reservation
  const outputs = [...plan.outputs]

  const rest = new Map([[QIVIDSTR, -fee]])
  const add = (tokenID: string, amount: bigint) => rest.set(tokenID, (rest.get(tokenID) ?? 0n) + amount)
  for (const { tokenID, amount } of coins) add(tokenID, amount)
  for (const { tokenID, amount } of plan.outputs) add(tokenID, -amount)
  for (const [tokenID, amount] of rest) if (amount > 0n) outputs.push({ address, tokenID, amount })

  const minted = plan.mint && mintedTokenID(inputs[0]!)
  if (plan.mint && minted) for (const output of plan.mint) outputs.push({ ...output, tokenID: minted })

  const transaction: Transaction = {
    sender: account.texts.PublicKey,
    inputs,
    outputs,
    fee,
    info: String(plan.info ?? ''),
    ...(plan.metadata && { metadata: plan.metadata }),
    validUntil,
  }
  return { transaction, minted }
}

/** The transaction as the node would list it, for the history while its end is unknown. */
const nodeTransactionOf = (transaction: Transaction, id: string): NodeTransaction => ({
  ID: id,
  Time: Date.now(),
  Confirmed: false,
  Sender: transaction.sender,
  Outputs: transaction.outputs.map(({ address, tokenID, amount, message }) => ({
    Address: address,
    TokenID: tokenID,
    Amount: amount.toString(),
    ...(message && { Message: message }),
  })),
  Fee: transaction.fee.toString(),
  Info: transaction.info,
  ...(transaction.metadata && { Metadata: transaction.metadata }),
})
