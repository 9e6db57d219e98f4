import { getEstimateFee, getEstimateFeeForShadeToken, getMaxWithdrawAmount, RpcClient, Wallet } from 'chain-sdk'
import { publicKeyOfAddress, receiveHistory, receiveHistoryWithoutError, transactionByHash } from './nodeRequests'
import { Server } from './wallet/Server'

/** A client costs nothing, so each call makes its own for the full node of the selected network. */
const rpcClient = async () => new RpcClient((await Server.getDefault()).address)

/** An operation that asks the full node: its first argument is filled in here. */
const asking =
  <Args extends unknown[], Result>(ask: (client: RpcClient, ...args: Args) => Result | Promise<Result>) =>
  async (...args: Args): Promise<Result> =>
    ask(await rpcClient(), ...args)

/** The exchange's state is large and changes only from one block to the next. */
let lastPairs: { height: number; state: Record<string, unknown> } | undefined

type FeeAccount = Parameters<typeof getMaxWithdrawAmount>[3]

/** The app's direct questions to the chain's full node. Failures of the chain library reach the caller unchanged. */
export const chainRpcService = {
  setRpcClient: (address: string, user: string, password: string): void => {
    Wallet.RpcClient = new RpcClient(address, user, password)
  },

  // Transactions
  getTransactionByHash: asking((client, txId: string) => client.getTransactionByHash(txId)),
  getTxTransactionByHash: asking(transactionByHash),
  getReceiveHistoryByRPC: asking(receiveHistory),
  getReceiveHistoryByRPCWithOutError: asking(receiveHistoryWithoutError),

  // The older exchange
  getSDXTradeStatus: asking((client, txId: string) => client.getSDXTradeStatus(txId)),
  getSDXContributionStatus: asking(
    async (client, pairId: string) => (await client.getSDXContributionStatusV2(pairId)).state,
  ),
  getSDXWithdrawalStatus: asking((client, txId: string) => client.getSDXWithdrawalStatus(txId)),
  getSDXPairs: asking(async client => {
    const height = await client.getBeaconHeight()
    const pairs = lastPairs?.height === height ? lastPairs : { height, state: await client.getSDXState(height) }
    lastPairs = pairs
    return pairs.state
  }),

  // Fees and amounts
  getEstimateFeeForShadeToken: asking(
    (client, from: string, to: string, amount: number, token: object, account: object, flag: boolean = false) =>
      getEstimateFeeForShadeToken(from, to, amount, token, account, client, false, true, 0, flag),
  ),
  getEstimateFeeForNativeToken: asking((client, from: unknown, to: unknown, amount: unknown, account: unknown) =>
    getEstimateFee(from, to, amount, account, true, false, client),
  ),
  getMaxWithdrawAmountService: asking(
    (client, from: unknown, to: unknown, token: unknown, account: FeeAccount, flag: unknown) =>
      getMaxWithdrawAmount(from, to, token, account, client, false, flag),
  ),
  getEstimateFeePerKB: asking((client, tokenId: string) => client.getEstimateFeePerKB(tokenId)),
  getStakingAmount: asking(async (client, type: number) => (await client.getStakingAmount(type)).res),
  listRewardAmount: asking(client => client.listRewardAmount()),

  // Coins
  listCustomTokens: asking(client => client.listCustomTokens()),
  listPrivacyTokens: asking(client => client.listPrivacyCustomTokens()),
  isExchangeRateShadeToken: async (tokenId: string): Promise<boolean> => {
    if (typeof tokenId !== 'string') throw new Error('tokenID must be a string')
    return (await rpcClient()).isExchangeRateShadeToken(tokenId)
  },

  // The chain
  getActiveShard: asking(async client => (await client.getActiveShard()).shardNumber),
  getMaxShardNumber: asking(async client => (await client.getMaxShardNumber()).shardNumber),
  getBlockChainInfo: asking(client => client.getBlockChainInfo()),
  getBeaconBestStateDetail: asking(client => client.getBeaconBestStateDetail()),
  getNodeTime: asking(client => client.getNodeTime()),
  hashToIdenticon: asking(async (client, hash: string) => (await client.hashToIdenticon(hash)).images),
  getPublicKeyFromPaymentAddress: asking(publicKeyOfAddress),
}
