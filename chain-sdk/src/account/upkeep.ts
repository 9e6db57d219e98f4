import { sum } from '../chain/amounts'
import { MetadataType } from '../chain/requests'
import type { Metadata } from '../chain/transaction'
import { ACCOUNT_CONSTANT, constants, PrivacyVersion, QIVIDSTR, TX_TYPE } from '../constants'
import { Validator } from '../Validator'
import type { AccountWallet } from './AccountWallet'
import { followCoins, freeCoins } from './coinBook'
import type { Coin } from './selectCoins'
import { announcePayment } from './settling'
import { coinsTaken, refusePoor } from './takeCoins'
import { transact, type Range } from './transact'
import type * as t from './types'

// Consolidation and conversion: the account pays itself, a batch of coins at a time. Each batch is chosen from what
// is free at that moment, and coins whose transaction is in doubt stay taken. So a run that broke off, in whatever
// way, can simply be started again: it goes on with what is left.

const FEE = BigInt(ACCOUNT_CONSTANT.MAX_FEE_PER_TX)

const worth = (coins: Coin[]) => sum(coins.map(({ amount }) => amount))

const smallestFirst = async (account: AccountWallet, tokenID: string, version?: number) =>
  freeCoins(await followCoins(account), tokenID, version).sort((a, b) =>
    a.amount < b.amount ? -1 : a.amount > b.amount ? 1 : 0,
  )

/** QIV that is worth more than the fee pays it itself; for all else the account's other QIV does. */
const paysOwnFee = (batch: Coin[]) => batch[0]?.tokenID === QIVIDSTR && worth(batch) > FEE

/** Makes one coin of the current format out of the batch. */
const join = (account: AccountWallet, batch: Coin[], metadata: Metadata, range?: Range) => {
  const { tokenID, version } = batch[0]!
  const amount = worth(batch) - (paysOwnFee(batch) ? FEE : 0n)
  const inputs = (free: (tokenID: string, version?: number) => Coin[]) => {
    const ids = new Set(free(tokenID, version).map(({ id }) => id))
    if (!batch.every(({ id }) => ids.has(id))) throw coinsTaken()
    return batch
  }
  const outputs = [{ address: account.PaymentAddress, tokenID, amount }]
  return transact(account, { outputs, inputs, fee: FEE, metadata }, range)
}

/** Joins the coins of a token, in one transaction for every `MaxInputNumberForDefragment` that it has now. */
export const consolidate = async (
  account: AccountWallet,
  { transfer: { tokenID } }: t.ConsolidateRequest,
): Promise<t.TxResult[]> => {
  new Validator('consolidate-tokenID', tokenID).required().string()
  const size = ACCOUNT_CONSTANT.MaxInputNumberForDefragment
  const metadata = { Type: MetadataType.TRANSFER, TxType: TX_TYPE.CONSOLIDATE }
  const sent: t.TxResult[] = []
  let coins = await smallestFirst(account, tokenID)
  const rounds = Math.ceil(coins.length / size)
  for (let round = 0; round < rounds; round += 1) {
    if (round) coins = await smallestFirst(account, tokenID)
    if (coins.length < 2) break
    let batch = coins.slice(0, size)
    if (tokenID === QIVIDSTR && !paysOwnFee(batch)) {
      // Dust can't pay its way: it goes along with the largest coins.
      batch = coins.slice(-size)
      refusePoor(worth(batch), FEE + 1n, QIVIDSTR)
    }
    sent.push(await join(account, batch, metadata, [(100 * round) / rounds, (100 * (round + 1)) / rounds]))
  }
  return sent
}

/** Turns all old coins of a token into current ones, the largest first: their QIV then pays for the dust. */
export const convert = async (account: AccountWallet, { tokenID, txHandler }: t.ConvertRequest): Promise<void> => {
  new Validator('convert-tokenID', tokenID).required().string()
  for (;;) {
    const coins = await smallestFirst(account, tokenID, PrivacyVersion.ver1)
    if (!coins.length) return
    let batch = coins.slice(-constants.MAX_INPUT_PER_TX)
    // The coin that pays the fee needs a place among the inputs.
    if (tokenID === QIVIDSTR && !paysOwnFee(batch)) batch = coins.slice(1 - constants.MAX_INPUT_PER_TX)
    const { txId } = await join(account, batch, { Type: MetadataType.CONVERT })
    announcePayment([tokenID])
    txHandler?.({ timeCreate: Date.now(), remainInputCoins: coins.length - batch.length, tokenID, txId })
  }
}
