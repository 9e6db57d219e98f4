import { BURNER_ADDRESS, STATUS_CODE_UNSHIELD_CENTRALIZED as UNSHIELD } from 'chain-sdk/protocol'
import type { ChainTransaction } from '../chain/types'
import { ErrorCode, ServiceError } from '../http/reply'
import { CurrencyType } from '../seed/coins'
import { withdrawFees } from '../seed/limits'
import { isOutsideAddress, newOutsideTx } from '../seed/outsideAddress'
import { AddressType, OFFERED, type BridgeItem } from './bridgeItem'
import { contractOf, DAY, type BridgeOptions, type Requests } from './requests'
import { newServiceAddress } from './serviceAddress'

// Unshield: the wallet asks for the fees, then burns the coins or sends them to a temporary address
// where the bridge burns them, and reports the transaction. The outside chain pays what was burnt.

export interface UnshieldRequest {
  tokenID: string
  currencyType: number
  wallet: string
  destination: string
  /** base units, digit text */
  amount: string
  memo: string
}

/** So long a wallet has to report what it sent. */
const REPORT_TIME = 600_000

export const unshields = ({ chain, now, events }: BridgeOptions, requests: Requests) => {
  const { all, coinOf, create, save } = requests

  /** Offers the fees of an unshield. `temporary`: with an address on this chain that takes the coins. */
  const offer = (request: UnshieldRequest, temporary: boolean) => {
    const coin = coinOf(request.tokenID)
    const type = request.currencyType || coin.currencyType
    requests.checkWallet(request.wallet)
    if (!/^\d+$/.test(request.amount) || BigInt(request.amount) === 0n)
      throw new ServiceError(ErrorCode.amount, 'The amount must be a whole number above zero.')
    if (!isOutsideAddress(type, request.destination))
      throw new ServiceError(ErrorCode.arguments, 'The outside address is not valid.')
    if (type === CurrencyType.bnb && !request.memo)
      throw new ServiceError(ErrorCode.memoRequired, 'This address needs a memo.')
    const fees = withdrawFees(type)
    const item = create({
      addressType: AddressType.unshield,
      status: OFFERED,
      tokenID: coin.tokenID,
      wallet: request.wallet,
      currencyType: type,
      contract: contractOf(coin, type),
      address: temporary ? newServiceAddress() : '',
      destination: request.destination,
      memo: request.memo,
      amount: request.amount,
      withdrawFee: fees.Level1,
    })
    return { item, fees }
  }

  const byTemporaryAddress = (address: string): BridgeItem => {
    const item = all().find(known => known.addressType === AddressType.unshield && known.address === address)
    if (!item) throw new ServiceError(ErrorCode.notFound, 'The bridge does not know this address.', 404)
    return item
  }

  const pays = ({ address, tokenID }: BridgeItem, { outputs }: ChainTransaction): boolean => {
    const taker = chain.publicKeyOf(address || BURNER_ADDRESS)
    return outputs.some(coin => coin.tokenID === tokenID && coin.publicKey === taker)
  }

  /**
   * The wallet reports the transaction that burnt the coins or paid the temporary address. The same
   * report may come again: the wallet repeats it until it got an answer.
   */
  const register = (item: BridgeItem, txId: string, fast: boolean): void => {
    if (item.addressType !== AddressType.unshield)
      throw new ServiceError(ErrorCode.arguments, 'This request is a shield.')
    if (item.userTx === txId) return
    if (item.userTx) throw new ServiceError(ErrorCode.arguments, 'This request was paid by another transaction.')
    const transaction = chain.transaction(txId)
    if (!transaction) throw new ServiceError(ErrorCode.txHash, 'The chain does not know this transaction.')
    // Whoever reports something else first must not shut out the transaction that really pays.
    if (!pays(item, transaction))
      throw new ServiceError(ErrorCode.txHash, 'This transaction brings no coins for the request.')
    // A burn names the request it was made for.
    const named = item.address ? '' : transaction.info
    if ((named && named !== String(item.id)) || all().some(({ userTx }) => userTx === txId))
      throw new ServiceError(ErrorCode.arguments, 'This transaction belongs to another request.')
    const fees = withdrawFees(item.currencyType)
    const withdrawFee = (fast && fees.Level2) || fees.Level1
    save(item, { userTx: txId, status: UNSHIELD.PROCESSING[0], fast, withdrawFee })
  }

  /**
   * The app may end between sending the coins and reporting them: after a while the bridge looks for itself. An offer
   * that nobody paid for is forgotten.
   */
  const advanceOffer = (item: BridgeItem) => {
    if (item.createdAt > now() - REPORT_TIME) return
    const txId = item.address
      ? chain.transactionsOf(item.address).find(transaction => pays(item, transaction))?.id
      : chain.burns().find(({ info, tokenID }) => info === String(item.id) && tokenID === item.tokenID)?.txId
    if (txId) register(item, txId, false)
    else if (item.createdAt < now() - DAY) requests.remove(item)
  }

  /** Burns what lies on the temporary address, unless that was done, and tells how much arrived there. */
  const burnArrived = (item: BridgeItem): bigint => {
    const rest = chain.balance(item.address, item.tokenID)
    if (rest) chain.burnFrom(item.address, item.tokenID, rest, { Type: 0, RequestedTxID: item.userTx })
    const owner = chain.publicKeyOf(item.address)
    return chain
      .transaction(item.userTx)!
      .outputs.filter(({ tokenID, publicKey }) => tokenID === item.tokenID && publicKey === owner)
      .reduce((sum, { amount }) => sum + amount, 0n)
  }

  /** What may be paid out: the coins that are really gone from this chain, to the address that the burn names. */
  const takeCoins = (item: BridgeItem): Partial<BridgeItem> | undefined => {
    if (item.address) {
      const amount = burnArrived(item)
      return amount ? { amount: String(amount) } : undefined
    }
    const burn = chain.burns().find(({ txId, tokenID }) => txId === item.userTx && tokenID === item.tokenID)
    return burn && { amount: String(burn.amount), destination: burn.remoteAddress }
  }

  const advanceUnshield = (item: BridgeItem) => {
    const [waiting, , , last] = UNSHIELD.PROCESSING
    if (item.status === waiting) {
      if (chain.transaction(item.userTx)?.status !== 'confirmed') return
      const taken = takeCoins(item)
      save(item, taken ? { ...taken, status: waiting + 1 } : { status: UNSHIELD.FAILED })
    } else if (item.status < last) save(item, { status: item.status + 1 })
    else {
      const done = save(item, { status: UNSHIELD.COMPLETE, bridgeTx: newOutsideTx(item.currencyType) })
      events.unshielded(done, coinOf(item.tokenID))
    }
  }

  return { offer, byTemporaryAddress, register, advanceOffer, advanceUnshield }
}
