import { publicKeyOfAddress } from '../chain/addresses'
import type { AmountLike } from '../chain/amounts'
import type { NodeTransaction } from '../chain/node'
import { mintedTokenID } from '../chain/requests'
import type { Metadata, Output, Transaction } from '../chain/transaction'
import { QIVIDSTR } from '../constants'
import type { AccountWallet } from './AccountWallet'
import type { Coin } from './selectCoins'
import type { TakenCoins, Wanted } from './takeCoins'
import type { TxHandler, TxHashHandler } from './types'

/** What a transaction shall do. Coins, change and signature follow from it. */
export interface Plan {
  outputs: Output[]
  /** base units of QIV; the usual fee when absent */
  fee?: AmountLike
  info?: string
  metadata?: Metadata
  /** Payments in a token that this transaction makes. */
  mint?: Omit<Output, 'tokenID'>[]
  /** Chooses coins that must be spent; what they don't cover is added as usual, and the rest comes back as one coin. */
  inputs?: Wanted['inputs']
  /** The ticket that the request shows, which becomes `NftID` of the metadata; `true` takes a free one. */
  ticket?: string | true
  txHandler?: TxHandler
  /** Called once: when the node has the transaction, or may have it. Only a `RefusedError` takes that back. */
  txHashHandler?: TxHashHandler
}

export const requirements = (account: AccountWallet, outputs: Output[], fee: bigint) => {
  const needs = new Map([[QIVIDSTR, fee]])
  const spends = new Map([[QIVIDSTR, fee]])
  for (const { address, tokenID, amount } of outputs) {
    needs.set(tokenID, (needs.get(tokenID) ?? 0n) + amount)
    if (publicKeyOfAddress(address) !== account.texts.PublicKey)
      spends.set(tokenID, (spends.get(tokenID) ?? 0n) + amount)
  }
  return { needs, spends }
}

export const build = (account: AccountWallet, plan: Plan, fee: bigint, { coins, reservation, ticket }: TakenCoins) => {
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
    ...(plan.metadata && { metadata: ticket ? { ...plan.metadata, NftID: ticket } : plan.metadata }),
    validUntil,
  }
  return { transaction, minted }
}

/** The coins that a transaction gives back to its sender. */
export const changeOf = (account: AccountWallet, plan: Plan, { outputs }: Transaction, txId: string): Coin[] =>
  outputs.flatMap(({ address, tokenID, amount }, index) =>
    index >= plan.outputs.length && address === account.PaymentAddress
      ? { id: `${txId}:${index}`, tokenID, amount }
      : [],
  )

/** The transaction as the node would list it, for the history while its end is unknown. */
export const nodeTransactionOf = (transaction: Transaction, id: string): NodeTransaction => ({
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
