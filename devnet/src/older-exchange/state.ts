import {
  besideQiv,
  publicKeyOfAddress,
  type SDXChainTrade,
  type SDXContributeHistory,
  type SDXFeeHistory,
  type SDXRemoveHistory,
} from 'chain-sdk/protocol'
import { amountIn, refuse, type Request } from '../chain/requests'
import type { Pool } from '../exchange/engine/pool'

/** Rows by the id of their request, and for each account in the order of their coming. */
class History<Row> {
  private readonly byID = new Map<string, Row>()
  private readonly byAccount = new Map<string, Row[]>()

  add(request: Request, row: Row, id = request.id) {
    const rows = this.byAccount.get(senderOf(request)) ?? []
    this.byAccount.set(senderOf(request), rows)
    rows.push(row)
    this.byID.set(id, row)
  }

  find(id: string): Row | undefined {
    return this.byID.get(id)
  }

  /** newest first */
  of(publicKey: string): Row[] {
    return [...(this.byAccount.get(publicKey) ?? [])].reverse()
  }
}

/** Only the effects of requests change it. */
export class OlderState {
  /** By the coin beside QIV, which is each pool's first. Their shares go by public key. */
  readonly pools = new Map<string, Pool>()
  /** The network fee is the transaction's, and no effect sees it. */
  readonly trades = new History<Omit<SDXChainTrade, 'networkFee'>>()
  /** by pair id */
  readonly contributions = new History<SDXContributeHistory>()
  readonly removals = new History<SDXRemoveHistory>()
  readonly feeWithdrawals = new History<SDXFeeHistory>()

  poolOf(one: string, other: string): Pool {
    return this.pools.get(besideQiv(one, other) ?? '') ?? refuse('These coins have no pool.')
  }
}

export const senderOf = ({ from }: Request): string => publicKeyOfAddress(from)!

export const secondsOf = ({ time }: Request) => Math.floor(time / 1000)

export const positiveIn = (request: Request, name: string) =>
  amountIn(request, name) || refuse('The amount must be above 0.')
