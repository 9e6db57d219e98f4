import { utf8ToBytes } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'
import { SdkError } from '../errors'
import { noAnswer, requestJson, type Reply, type RequestOptions } from './http'
import { isFlag, isNumber, isText, optional, recordWith, type Shape } from './shape'

/** What the full node answers instead of a result. */
export interface NodeError {
  Code: number
  Message: string
  /** the chain's reason for refusing a transaction, such as "-1003: -1022" */
  Reason?: string
}

const isNodeError = recordWith({ Code: isNumber, Message: isText, Reason: optional(isText) })

type Patience = Pick<RequestOptions, 'timeout' | 'once'>

interface CallOptions extends Patience {
  /** What the result must look like; without it anything but nothing will do. */
  shape?: Shape
}

/** JSON-RPC's code for a fault inside the node. */
const NODE_FAULT = -32603

export class RpcHttpService {
  constructor(
    private readonly address: string,
    private readonly user = '',
    private readonly password = '',
  ) {}

  /** Posts a JSON-RPC body. Resolves whatever the HTTP status is; rejects only without an answer. */
  postRequest(body: unknown, patience?: Patience): Promise<Reply> {
    const headers: Record<string, string> = this.user
      ? { Authorization: `Basic ${base64.encode(utf8ToBytes(`${this.user}:${this.password}`))}` }
      : {}
    return requestJson(this.address, { body, headers, ...patience })
  }
}

interface TransactionStatus {
  isInBlock: boolean
  isInMempool: boolean
  /** set when the node doesn't know the transaction */
  err: NodeError | null
}

/** A full node's client. Costs nothing to make: one is made for each call. */
export class RpcClient {
  /** The one that the app has set as `Wallet.RpcClient`. */
  static shared?: RpcClient

  readonly rpcHttpService: RpcHttpService

  constructor(address: string, user?: string, password?: string) {
    this.rpcHttpService = new RpcHttpService(address, user, password)
  }

  /** The `Result` of a call. Rejects with the node's message when it refuses, and as "no answer" when it can't be read. */
  async call<T>(method: string, params: unknown, { shape, ...patience }: CallOptions = {}): Promise<T> {
    const { status, data } = await this.rpcHttpService.postRequest({ jsonrpc: '1.0', method, params, id: 1 }, patience)
    const { Result, Error: error } = data as { Result?: T | null; Error?: unknown }
    if (isNodeError(error)) throw new NodeRefusal(error as NodeError)
    if (error || status !== 200 || Result === undefined || Result === null || (shape && !shape(Result))) {
      throw noAnswer('The full node', `No usable answer to ${method}, HTTP ${status}`)
    }
    return Result
  }

  async getTransactionByHash(txId: string, timeout?: number): Promise<TransactionStatus> {
    try {
      const found = await this.call<{ IsInBlock: boolean; IsInMempool: boolean }>('gettransactionbyhash', [txId], {
        shape: recordWith({ IsInBlock: isFlag, IsInMempool: isFlag }),
        timeout,
      })
      return { isInBlock: found.IsInBlock, isInMempool: found.IsInMempool, err: null }
    } catch (error) {
      // A fault of the node says nothing about the transaction: it must not pass for one that never arrived.
      if (!(error instanceof NodeRefusal) || error.answer.Code === NODE_FAULT) throw error
      return { isInBlock: false, isInMempool: false, err: error.answer }
    }
  }

  // Reads of the older exchange

  /** `state`: 0 pending, 1 successful, 2 refunded */
  getSDXTradeStatus(txId: string) {
    return this.call<{ state: number }>('getsdxtradestatus', [txId], { shape: recordWith({ state: isNumber }) })
  }

  /** `state`: 0 pending, 1 successful, 2 rejected */
  getSDXWithdrawalStatus(txId: string) {
    return this.call<{ state: number }>('getsdxwithdrawalstatus', [txId], { shape: recordWith({ state: isNumber }) })
  }

  getSDXContributionStatusV2(pairId: string) {
    return this.call<{
      state: {
        Status: number
        TokenID1Str: string
        TokenID2Str: string
        Returned1Amount: number
        Returned2Amount: number
      }
    }>('getsdxcontributionstatusv2', [pairId], { shape: recordWith({ state: recordWith({ Status: isNumber }) }) })
  }

  getSDXState(height: number) {
    return this.call<Record<string, unknown>>('getsdxstate', [height], { shape: recordWith() })
  }

  // The chain

  getBeaconHeight() {
    return this.call<number>('getbeaconheight', [], { shape: isNumber })
  }

  getStakingAmount(type: number) {
    return this.call<{ res: number }>('getstakingamount', [type], { shape: recordWith({ res: isNumber }) })
  }

  getActiveShard() {
    return this.call<{ shardNumber: number }>('getactiveshards', [], { shape: recordWith({ shardNumber: isNumber }) })
  }

  getMaxShardNumber() {
    return this.call<{ shardNumber: number }>('getmaxshardsnumber', [], {
      shape: recordWith({ shardNumber: isNumber }),
    })
  }

  listCustomTokens() {
    return this.call<unknown>('listcustomtoken', [])
  }

  listPrivacyCustomTokens() {
    return this.call<unknown>('listprivacycustomtoken', [])
  }

  /** Whether fees can be paid in the token: never, the chain takes QIV only. */
  async isExchangeRateShadeToken(_tokenId: string): Promise<boolean> {
    return false
  }

  getBlockChainInfo() {
    return this.call<unknown>('getblockchaininfo', [])
  }

  getBeaconBestStateDetail() {
    return this.call<unknown>('getbeaconbeststatedetail', [])
  }

  /** `Role`: -1 not staked, 0 waiting, 1 in a committee */
  getPublicKeyRole(blsKey: string) {
    return this.call<{ Role: number; ShardID: number; IsAutoStake: boolean }>('getpublickeyrole', [`bls:${blsKey}`], {
      shape: recordWith({ Role: isNumber, ShardID: isNumber, IsAutoStake: isFlag }),
    })
  }

  /** by token id */
  getRewardAmount(paymentAddress: string) {
    return this.call<Record<string, number>>('getrewardamount', [paymentAddress], { shape: recordWith() })
  }

  listRewardAmount() {
    return this.call<unknown>('listrewardamount', [])
  }

  /** seconds */
  getNodeTime() {
    return this.call<number>('getnodetime', [], { shape: isNumber })
  }

  getEstimateFeePerKB(tokenId: string) {
    return this.call<unknown>('estimatefee', [tokenId])
  }

  /** Pictures for a hash: this chain has none. */
  async hashToIdenticon(_hash: string): Promise<{ images: string[] }> {
    return { images: [] }
  }
}

/** The node answered, and its answer is no. */
export class NodeRefusal extends SdkError {
  constructor(readonly answer: NodeError) {
    super(answer.Code, answer.Message)
  }
}
