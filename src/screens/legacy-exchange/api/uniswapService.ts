/*
 * Gathers the calls for trades on Ethereum: quotes, contract addresses, balances, signed contract
 * calls and the deposit that starts from the wallet. Amounts exist in two units, those of the coin
 * on Ethereum and those of its shielded form, and `getQuote` and `getUniswapBalance` convert
 * between them so that callers see the shielded one. `getDAppAddresses` leaves its result in
 * `TRADING`, where other code, such as `tradeShadeKyber`, picks it up. The signed calls pass their
 * amounts on as they get them.
 */
import type { AmountLike, TxResult } from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { TRADING } from '@/constants/trading'
import { tokenService } from '@/screens/coins/api/tokenService'
import { apiServiceClient } from '@/services/apiServiceClient'
import { cachePromise, KEYS } from '@/services/memoryCache'
import type { MaybeAccount, MaybeWallet } from '@/services/wallet/accountRecord'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal, rescale, type Amount } from '@/utils/numbers/decimal'
import type { QuoteModel } from '../models/QuoteModel'
import type { TradingTokenModel } from '../models/TradingTokenModel'
import { UniswapRequestModel, type UniswapRequestRow } from '../models/UniswapRequestModel'
import { kyberService } from './kyberService'
import { withQuery, type OutsideToken } from './query'
import { zeroExService } from './zeroExService'

/**
 * Ten minutes, in milliseconds.
 */
const DAPP_LIFETIME = 600_000

/** A service writes its numbers with a point, whatever the user's convention is. */
const toShadeUnits = (amount: Amount, { decimals, shadeDecimals }: OutsideToken): number =>
  rescale(new Decimal(amount ?? NaN), decimals, shadeDecimals).toNumber()

/**
 * Both functions take the same request, with the amount in Ethereum's units, so a further exchange
 * needs just an entry here that keeps to this.
 */
const QUOTE_CALLS = new Map<string, typeof kyberService.getKyberQuote>([
  [TRADING.PROTOCOLS.OX, zeroExService.get0xQuote],
  [TRADING.PROTOCOLS.KYBER, kyberService.getKyberQuote],
])

/** `sellAmount`, and the quote's `amount` and `minimumAmount`, are in the units of the shielded coins. */
const getQuote = async (request: {
  buyToken: OutsideToken
  sellToken: OutsideToken
  sellAmount: Amount
  protocol: string
}): Promise<QuoteModel> => {
  const { buyToken, sellToken, sellAmount, protocol } = request
  const ask = QUOTE_CALLS.get(protocol)
  if (!ask) throw new Error(`There are no quotes from ${protocol}.`)
  // Converted before asking: 2e9 shielded units of a coin with 9 and 18 places go out as 2e18.
  const quote = await ask({ buyToken, sellToken, sellAmount: convertUtils.toDecimals(sellAmount, sellToken) })
  // The quote is changed in place, which works because each call builds a new model. These two
  // lines must run once only, as a second pass would scale the amounts again. For 9 and 18 places,
  // 20e18 becomes 20e9.
  quote.amount = toShadeUnits(quote.amount, buyToken)
  quote.minimumAmount = toShadeUnits(quote.minimumAmount, buyToken)
  return quote
}

interface DApp {
  DappName: string
  ContractId: string
  NetworkFee: number
}

/** Stores the exchanges' contract addresses and fees in `TRADING`. */
const getDAppAddresses = async (): Promise<void> => {
  const fetchList = async () => {
    const list = await apiServiceClient.get<DApp[]>('/uniswap/dapp-address')
    // Checked inside the cached function, so that a bad reply rejects there and isn't kept for ten
    // minutes as if it were the list.
    if (!Array.isArray(list)) throw new Error('The list of outside exchanges can’t be read.')
    return list
  }
  const dApps = await cachePromise(KEYS.DAppAddress, fetchList, DAPP_LIFETIME)
  // Runs on every call, even when the list comes from the cache. If one name occurs twice, the
  // later entry wins.
  TRADING.setDAppAddresses(Object.fromEntries(dApps.map(dApp => [dApp.DappName, dApp.ContractId])))
  TRADING.setFees(Object.fromEntries(dApps.map(dApp => [dApp.DappName, dApp.NetworkFee])))
}

const getUniswapBalance = async (address: string, token: OutsideToken): Promise<number> => {
  const path = withQuery('/uniswap/getDepositedBalance', { Address: address, Token: token.address })
  // The service reports the balance in Ethereum's units: '1500000000000000000' at 18 places
  // becomes 1.5e9 at 9.
  return toShadeUnits((await apiServiceClient.get<{ DepositedBalance: Amount }>(path)).DepositedBalance, token)
}

interface Signed {
  timestamp: number | string
  signBytes: string
}

/**
 * What a signed request says about the coins it spends. `sourceTokenAddress` is the contract on
 * Ethereum, `tokenId` the shielded coin.
 */
interface Source extends Signed {
  walletAddress: string
  sourceTokenAmount: number | string
  sourceTokenAddress: string
  tokenId: string
}

interface ContractCall extends Signed {
  dAppAddress: string
  input: string
}

/**
 * The part that `withdrawSmartContract` and `execute` have in common. It leaves out `tokenId`,
 * which both add themselves as `PrivacyTokenAddress`.
 */
const sourceOf = (request: Source) => ({
  Timestamp: request.timestamp,
  WalletAddress: request.walletAddress,
  SignBytes: request.signBytes,
  SrcQties: request.sourceTokenAmount,
  SrcTokens: request.sourceTokenAddress,
})

const withdrawSmartContract = (request: Source) =>
  apiServiceClient.post('/uniswap/requestWithdraw', { ...sourceOf(request), PrivacyTokenAddress: request.tokenId })

/**
 * Needs both halves: the coins to spend and the contract call, under one timestamp and signature.
 */
const execute = (request: Source & ContractCall & { destTokenAddress: string }) =>
  apiServiceClient.post('/uniswap/execute', {
    ...sourceOf(request),
    DestTokens: request.destTokenAddress,
    PrivacyTokenAddress: request.tokenId,
    DappAddress: request.dAppAddress,
    Input: request.input,
  })

/**
 * Sends the call data alone; coins and amounts aren't listed separately as they are in `execute`.
 */
const execute0x = ({ timestamp, signBytes, dAppAddress, input }: ContractCall) =>
  apiServiceClient.post('/uniswap/execute0x', {
    Timestamp: timestamp,
    SignBytes: signBytes,
    DappAddress: dAppAddress,
    Input: input,
  })

const getRequest = async (id: number | string): Promise<UniswapRequestModel> =>
  new UniswapRequestModel(await apiServiceClient.get<UniswapRequestRow>(withQuery('uniswap/getUniswapById', { id })))

/**
 * Without a `walletAddress`, null included, the payment address is sent in both places.
 */
const submitBurnProof = (proof: {
  paymentAddress: string
  walletAddress?: string | null
  tokenId: string
  burningTxId: string
}) =>
  apiServiceClient.post('uniswap/submitBurnProof', {
    PaymentAddress: proof.paymentAddress,
    PrivacyTokenAddress: proof.tokenId,
    QuorlanTx: proof.burningTxId,
    WalletAddress: proof.walletAddress ?? proof.paymentAddress,
  })

/**
 * Both fees may be left out and then count as 0.
 */
interface ContractDeposit {
  token: { id: string }
  amount: AmountLike
  qivFee?: AmountLike
  tokenFee?: AmountLike
  wallet: MaybeWallet
  dexMainAccount: MaybeAccount & { PaymentAddress: string }
  scAddress: string
}

/** Burns the coins here, for the contract on Ethereum. */
const depositToSmartContract = (deposit: ContractDeposit): Promise<TxResult> => {
  // `dexMainAccount` has two roles: its address goes into the receivers, and the account itself is
  // handed to `tokenService` with the wallet.
  const { token, amount, qivFee, tokenFee, wallet, dexMainAccount, scAddress } = deposit
  const transfer = {
    Privacy: true,
    TokenID: token.id,
    TokenName: '',
    TokenSymbol: '',
    TokenTxType: CONSTANT_COMMONS.TOKEN_TX_TYPE.SEND,
    TokenAmount: amount,
    Amount: amount,
    TokenReceivers: { PaymentAddress: dexMainAccount.PaymentAddress, Amount: amount },
  }
  // The arguments go by position, and the two fees stand side by side: `qivFee` first, then
  // `tokenFee`. Swapping them would pass the type check.
  return tokenService.depositToSmartContract(transfer, qivFee ?? 0, tokenFee ?? 0, scAddress, dexMainAccount, wallet)
}

/** Trades that the API service routes through exchanges on Ethereum. */
export const uniswapService = {
  /** No coin is offered for these exchanges. */
  getAllTradingTokens: async (): Promise<TradingTokenModel[]> => [],
  getQuote,
  getDAppAddresses,
  getUniswapBalance,
  withdrawSmartContract,
  execute,
  execute0x,
  getRequest,
  submitBurnProof,
  depositToSmartContract,
  airdrop: (DestTokens: unknown) => apiServiceClient.post('uniswap/airdrop', { DestTokens }),
}
