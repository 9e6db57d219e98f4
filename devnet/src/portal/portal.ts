import { createHash } from 'node:crypto'
import { PortalV4UnshieldRequestMeta } from 'chain-sdk/protocol'
import { answerRequest } from '../chain/answerRequest'
import type { Burn, Chain } from '../chain/types'
import type { CoinList } from '../coin/coinList'
import { toUnits } from '../coin/units'
import { ErrorCode, ServiceError } from '../http/reply'
import type { CoinSeed } from '../seed/coins'
import { PORTAL } from '../seed/limits'
import { bitcoinAddress, isOutsideAddress, newOutsideTx } from '../seed/outsideAddress'
import { each } from '../store/each'
import type { Records } from '../store/records'

// The portal moves coins such as BTC without a bridge service. It watches registered deposit
// addresses and makes the shielded coins after six confirmations; a burn on the ledger that asks
// for the portal is paid out outside, or given back when it is too small.

/** Blocks of the outside chain that a deposit needs. */
const CONFIRMATIONS = 6
/** Type of the ledger's answer to a deposit, or to a burn that is given back. */
const PORTAL_RESPONSE = 261

interface Move {
  /** outside transaction of a shield, burn of an unshield */
  txId: string
  /** of the ledger: coins made by a shield, or given back */
  reqTxID: string
  externalTxID: string
  time: number
  /** base units, digit text */
  amount: string
  tokenID: string
  /** payment address of the account */
  quorlanAddress: string
  externalAddress: string
}

export interface PortalShield extends Move {
  kind: 'shield'
  status: 'PENDING' | 'PROCESSING' | 'SUCCESS' | 'FAILED'
  confirmations: number
}

export interface PortalUnshield extends Move {
  kind: 'unshield'
  status: 'PENDING' | 'PROCESSING' | 'COMPLETE' | 'REFUND'
  /** paid to the outside chain, base units of the coin */
  externalFee: number
}

export interface PortalEvents {
  shielded(move: PortalShield, coin: CoinSeed): void
  unshielded(move: PortalUnshield, coin: CoinSeed): void
}

interface Options {
  chain: Chain
  records: Records
  coins: CoinList
  now: () => number
  events: PortalEvents
}

export type Portal = ReturnType<typeof openPortal>

export const openPortal = ({ chain, records, coins, now, events }: Options) => {
  const moves = records.table<PortalShield | PortalUnshield>('portal')
  const watched = records.table<{ paymentAddress: string; tokenID: string }>('portalAddresses')

  const portalCoin = (tokenID: string): CoinSeed | undefined => {
    const coin = coins.find(tokenID)
    return coin?.portal ? coin : undefined
  }

  /** The one deposit address of an account for a coin; it follows from both, so it is never lost. */
  const shieldingAddress = (tokenID: string, paymentAddress: string, mainnet: boolean): string => {
    const incompatible = new ServiceError(ErrorCode.arguments, 'Shielding address is not compatible with this account.')
    if (!portalCoin(tokenID)) throw incompatible
    let owner: string
    try {
      owner = chain.publicKeyOf(paymentAddress)
    } catch {
      throw incompatible
    }
    return bitcoinAddress(createHash('sha256').update(`portal:${tokenID}:${owner}`).digest(), mainnet)
  }

  /** Only the account that an address was made for can have it watched. */
  const register = (paymentAddress: string, address: string): void => {
    const coin = coins
      .coins()
      .filter(({ portal }) => portal)
      .find(({ tokenID }) => [true, false].some(main => shieldingAddress(tokenID, paymentAddress, main) === address))
    if (!coin) throw new ServiceError(ErrorCode.arguments, 'This shielding address belongs to another account.')
    watched.set(address, { paymentAddress, tokenID: coin.tokenID })
  }

  /** Someone pays `amount` whole coins to a watched address on the outside chain. */
  const deposit = (address: string, amount: string): PortalShield => {
    const owner = watched.get(address)
    if (!owner) throw new ServiceError(ErrorCode.notFound, 'Nobody watches this address.', 404)
    const units = toUnits(amount, portalCoin(owner.tokenID)!.shadeDecimals)
    if (!units) throw new ServiceError(ErrorCode.amount, 'Enter an amount above zero.')
    const txId = newOutsideTx(coins.find(owner.tokenID)!.currencyType)
    const shield: PortalShield = {
      kind: 'shield',
      txId,
      reqTxID: '',
      externalTxID: txId,
      time: now(),
      amount: String(units),
      tokenID: owner.tokenID,
      quorlanAddress: owner.paymentAddress,
      externalAddress: address,
      status: 'PENDING',
      confirmations: 0,
    }
    moves.set(txId, shield)
    return shield
  }

  const makeCoins = ({ quorlanAddress: address, tokenID, amount, txId: requestID }: Move): string => {
    const { name, symbol } = coins.find(tokenID)!
    return answerRequest(chain, { requestID, type: PORTAL_RESPONSE, address, tokenID, amount, name, symbol })
  }

  const advanceShield = (move: PortalShield) => {
    const save = (changes: Partial<PortalShield>) => {
      const changed = { ...move, ...changes }
      moves.set(move.txId, changed)
      return changed
    }
    if (move.confirmations < CONFIRMATIONS) save({ status: 'PROCESSING', confirmations: move.confirmations + 1 })
    else if (BigInt(move.amount) < PORTAL.minShield) save({ status: 'FAILED' })
    else if (!move.reqTxID) save({ reqTxID: makeCoins(move) })
    else if (chain.transaction(move.reqTxID)?.status === 'confirmed')
      events.shielded(save({ status: 'SUCCESS' }), portalCoin(move.tokenID)!)
  }

  const advanceUnshield = (move: PortalUnshield) => {
    const coin = portalCoin(move.tokenID)!
    const payable =
      BigInt(move.amount) >= PORTAL.minUnshield && isOutsideAddress(coin.currencyType, move.externalAddress)
    if (move.status === 'PENDING') moves.set(move.txId, { ...move, status: 'PROCESSING' })
    else if (!payable) moves.set(move.txId, { ...move, status: 'REFUND', externalFee: 0, reqTxID: makeCoins(move) })
    else {
      const done: PortalUnshield = { ...move, status: 'COMPLETE', externalTxID: newOutsideTx(coin.currencyType) }
      moves.set(move.txId, done)
      events.unshielded(done, coin)
    }
  }

  const take = (burn: Burn) => {
    if (burn.type !== PortalV4UnshieldRequestMeta || !portalCoin(burn.tokenID) || moves.get(burn.txId)) return
    moves.set(burn.txId, {
      kind: 'unshield',
      txId: burn.txId,
      reqTxID: '',
      externalTxID: '',
      time: burn.time,
      amount: String(burn.amount),
      tokenID: burn.tokenID,
      quorlanAddress: chain.addressOf(burn.sender),
      externalAddress: burn.remoteAddress,
      status: 'PENDING',
      externalFee: PORTAL.unshieldFee,
    })
  }
  chain.burns().forEach(take)
  const stop = chain.onBurn(take)

  const history = <Kind extends Move>(kind: string, paymentAddress: string, tokenID: string) => {
    const owner = chain.publicKeyOf(paymentAddress)
    return moves
      .values()
      .filter(
        move => move.kind === kind && move.tokenID === tokenID && chain.publicKeyOf(move.quorlanAddress) === owner,
      )
      .sort((a, b) => b.time - a.time) as unknown as Kind[]
  }

  return {
    isPortalCoin: (tokenID: string) => !!portalCoin(tokenID),
    shieldingAddress,
    register,
    /** The account whose deposits to this address are watched. */
    ownerOf: (address: string) => watched.get(address),
    deposit,
    shields: (paymentAddress: string, tokenID: string) => history<PortalShield>('shield', paymentAddress, tokenID),
    unshields: (paymentAddress: string, tokenID: string) =>
      history<PortalUnshield>('unshield', paymentAddress, tokenID),
    /** Moves every request that is under way one step on. */
    advance: () =>
      each(
        moves.values().filter(({ status }) => status === 'PENDING' || status === 'PROCESSING'),
        move => (move.kind === 'shield' ? advanceShield(move) : advanceUnshield(move)),
      ),
    close: stop,
  }
}
