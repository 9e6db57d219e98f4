import {
  STATUS_CODE_SHIELD_DECENTRALIZED as CONTRACT_SHIELD,
  STATUS_CODE_SHIELD_CENTRALIZED as SHIELD,
} from 'chain-sdk/protocol'
import { answerRequest } from '../chain/answerRequest'
import { fromUnits, toUnits } from '../coin/units'
import { ErrorCode, ServiceError } from '../http/reply'
import type { CoinSeed } from '../seed/coins'
import { isBscCoin, minAmount, shieldFee } from '../seed/limits'
import { newOutsideAddress, newOutsideTx } from '../seed/outsideAddress'
import { AddressType, isContractItem, type BridgeItem } from './bridgeItem'
import { contractOf, DAY, type BridgeOptions, type Requests } from './requests'

// Shield: an address is handed out, a deposit arrives there on the outside chain, and after some
// confirmations the ledger makes the shielded coins.

/** Types of the ledger's answer to a deposit, by the road that it took. */
const RESPONSE = { contract: 25, bsc: 251, service: 81 }

export interface ShieldRequest {
  tokenID: string
  currencyType?: number
  wallet: string
}

type VaultDeposit = Pick<BridgeItem, 'tokenID' | 'wallet' | 'amount' | 'userTx'> & { vault: string }

export const shields = ({ chain, now, events }: BridgeOptions, requests: Requests) => {
  const { all, coinOf, create, find, save } = requests

  /** The request whose deposit address this is. */
  const watched = (address: string): BridgeItem | undefined =>
    all().find(
      item =>
        item.addressType === AddressType.shield && !item.direct && item.address.toLowerCase() === address.toLowerCase(),
    )

  /** Gives the account's open deposit address for the coin, or makes one. */
  const shieldAddress = ({ tokenID, currencyType, wallet }: ShieldRequest): BridgeItem => {
    const coin = coinOf(tokenID)
    requests.checkWallet(wallet)
    const type = currencyType ?? coin.currencyType
    const open = all().find(
      item =>
        item.addressType === AddressType.shield &&
        item.status === SHIELD.PENDING &&
        !item.removed &&
        item.wallet === wallet &&
        item.tokenID === coin.tokenID &&
        item.currencyType === type,
    )
    return (
      open ??
      create({
        addressType: AddressType.shield,
        status: SHIELD.PENDING,
        tokenID: coin.tokenID,
        wallet,
        currencyType: type,
        contract: contractOf(coin, type),
        address: newOutsideAddress(type),
        fee: String(toUnits(shieldFee(coin), coin.shadeDecimals)),
        expiredAt: now() + DAY,
      })
    )
  }

  /** Where a deposit to a service's address stands when it arrives. */
  const serviceStatus = (item: BridgeItem, coin: CoinSeed, units: bigint): number => {
    if (units < toUnits(minAmount(coin), coin.shadeDecimals)!) return SHIELD.INVALID_AMOUNT[0]
    // What comes too late waits until its owner resumes the request.
    return item.status === SHIELD.EXPIRED[0] ? item.status : SHIELD.PROCESSING[0]
  }

  /**
   * Someone pays `amount` whole coins to a deposit address on the outside chain. QIV has two of them, with one address:
   * `paidAs` is its currency type on the one where the payment was made.
   */
  const deposit = (address: string, amount: string, paidAs?: number): BridgeItem => {
    const item = watched(address)
    if (!item) throw new ServiceError(ErrorCode.notFound, 'Nobody watches this address.', 404)
    const coin = coinOf(item.tokenID)
    const currencyType = coin.children?.find(child => child.currencyType === paidAs)?.currencyType ?? item.currencyType
    const units = toUnits(amount, coin.shadeDecimals)
    if (!units) throw new ServiceError(ErrorCode.amount, 'Enter an amount above zero.')
    const contract = isContractItem(item)
    if (contract && units <= BigInt(item.fee)) {
      const fee = `${fromUnits(BigInt(item.fee), coin.shadeDecimals)} ${coin.symbol}`
      throw new ServiceError(ErrorCode.amount, `Send more than ${fee}: that is the fee.`)
    }
    const paid = {
      status: contract ? CONTRACT_SHIELD.PROCESSING[0] : serviceStatus(item, coin, units),
      currencyType,
      contract: contractOf(coin, currencyType),
      amount: String(units),
      userTx: newOutsideTx(currencyType),
      removed: false,
    }
    // An address may be paid more than once: each deposit is a request of its own.
    return item.userTx ? create({ ...item, ...paid, bridgeTx: '' }) : save(item, paid)
  }

  /** Coins went straight into the vault, at the sender's own cost. To hear of it twice changes nothing. */
  const vaultDeposit = ({ vault, tokenID, wallet, amount, userTx }: VaultDeposit): void => {
    if (all().some(item => item.userTx === userTx)) return
    const { currencyType, contractID: contract } = coinOf(tokenID)
    const paid = { status: CONTRACT_SHIELD.PROCESSING[0], address: vault, direct: true, amount, userTx }
    create({ addressType: AddressType.shield, tokenID, wallet, currencyType, contract, ...paid })
  }

  /** The user no longer wants to see a deposit that never came; for addresses of a service only. */
  const remove = (id: number): void => {
    const item = find(id)
    const open = [SHIELD.PENDING, ...SHIELD.EXPIRED].some(status => status === item.status)
    if (item.addressType !== AddressType.shield || isContractItem(item) || !open || item.userTx)
      throw new ServiceError(ErrorCode.arguments, 'This request can no longer be cancelled.')
    save(item, { removed: true })
  }

  /** Takes an expired or refused deposit up again. */
  const retry = (id: number): void => {
    const item = find(id)
    const stopped = [...SHIELD.EXPIRED, ...SHIELD.INVALID_AMOUNT].some(status => status === item.status)
    if (item.addressType !== AddressType.shield || !stopped)
      throw new ServiceError(ErrorCode.arguments, 'This request does not wait for anything.')
    save(item, { status: item.userTx ? SHIELD.PROCESSING[0] : SHIELD.PENDING, expiredAt: now() + DAY })
  }

  const makeCoins = (item: BridgeItem, { name, symbol }: CoinSeed): string => {
    const road = isBscCoin(item.currencyType) ? 'bsc' : isContractItem(item) ? 'contract' : 'service'
    return answerRequest(chain, {
      requestID: item.userTx,
      type: RESPONSE[road],
      address: item.wallet,
      tokenID: item.tokenID,
      amount: BigInt(item.amount) - BigInt(item.fee),
      name,
      symbol,
    })
  }

  const advanceShield = (item: BridgeItem) => {
    const coin = coinOf(item.tokenID)
    const { PROCESSING, COMPLETE } = isContractItem(item) ? CONTRACT_SHIELD : SHIELD
    const last = PROCESSING[PROCESSING.length - 1]!
    if (item.status < last) save(item, { status: item.status + 1 })
    else if (!item.bridgeTx) save(item, { bridgeTx: makeCoins(item, coin) })
    else if (chain.transaction(item.bridgeTx)?.status === 'confirmed')
      events.shielded(save(item, { status: COMPLETE[0] }), coin)
  }

  return { watched, shieldAddress, deposit, vaultDeposit, remove, retry, advanceShield }
}
