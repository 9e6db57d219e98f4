/*
 * Looks up tokens of other chains and registers them as shielded ones. Contract tokens are looked
 * up by the API service one address at a time, while BEP2 tokens are searched in a public list
 * held in memory. The add functions check their input first, send it under the names the service
 * expects and wrap the reply in a model. Bad input therefore rejects before any request is made.
 */
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { http } from '@/platform/http'
import { apiServiceClient } from '@/services/apiServiceClient'
import { Bep2TokenModel, type Bep2TokenRow } from '../models/Bep2TokenModel'
import { DetectedTokenModel, type DetectedTokenRow } from '../models/DetectedTokenModel'
import { ShadeTokenModel, type ShadeTokenRow } from '../models/ShadeTokenModel'
import { required } from './required'

/**
 * A null reply becomes a model of an empty row, so callers receive an object and judge by its
 * fields whether there is a coin.
 */
const detectToken = async (path: string, address: string) =>
  new DetectedTokenModel((await apiServiceClient.post<DetectedTokenRow | null>(path, { Address: address })) ?? {})

/** What stands behind a contract address of another chain. */
export const detectERC20Token = async (address: string): Promise<DetectedTokenModel> => {
  if (!address) throw new Error('Missing erc20Address to detect')
  return detectToken('eta/detect-erc20', address)
}

export const detectBEP20Token = async (address: string): Promise<DetectedTokenModel> => {
  if (!address) throw new Error('Missing bep20Address to detect')
  return detectToken('shadetoken/detect-bep20', address)
}

/** The whole public list, fetched once. */
let bep2Tokens: Bep2TokenModel[] = []

/** Finds a BEP2 token by its symbol; case counts. */
export const detectBEP2Token = async (symbol: string): Promise<Bep2TokenModel | undefined> => {
  if (!symbol) throw new Error('Missing BEP2 symbol to detect')
  // The length is the only sign that the list was fetched, so an empty list is asked for again at
  // the next search.
  if (!bep2Tokens.length) {
    const { data } = await http.get<Bep2TokenRow[]>(`${CONSTANT_CONFIGS.DEX_BINANCE_TOKEN_URL}?limit=1000000`)
    // Checked before the list is stored; an unreadable reply leaves it empty and the next search
    // tries again.
    if (!Array.isArray(data)) throw new Error('The list of BEP2 coins can’t be read.')
    bep2Tokens = data.map(row => new Bep2TokenModel(row))
  }
  return bep2Tokens.find(({ originalSymbol }) => originalSymbol === symbol)
}

export interface ContractToken {
  symbol: string
  name: string
  contractId: string
  /** A number, or the text of one. */
  decimals: number | string
}

/**
 * Returns the decimals as a number. '18' gives 18 and an empty text gives 0, while 'many' becomes
 * NaN and is refused like 18.5. Missing values are reported before bad decimals.
 */
const checkContractToken = (token: ContractToken): number => {
  required(token, 'symbol', 'name', 'contractId')
  const decimals = Number(token.decimals)
  if (!Number.isInteger(decimals)) throw new Error('Invalid decimals')
  return decimals
}

const addToken = async (path: string, body: object) =>
  new ShadeTokenModel(await apiServiceClient.post<ShadeTokenRow>(path, body))

/** Makes a token of another chain one that the wallet can shield. */
export const addERC20Token = async (token: ContractToken): Promise<ShadeTokenModel> => {
  const decimals = checkContractToken(token)
  const { symbol, name, contractId } = token
  // Sends the checked number, not the text that the caller may have passed.
  return addToken('shadetoken/add', { Symbol: symbol, Name: name, ContractID: contractId, Decimals: decimals })
}

export const addBEP20Token = async (token: ContractToken): Promise<ShadeTokenModel> => {
  // Called for its checks alone: this request carries only the contract address, yet a missing
  // symbol or bad decimals still stop it.
  checkContractToken(token)
  return addToken('shadetoken/bep20/add', { ContractID: token.contractId })
}

export interface Bep2Token {
  symbol: string
  name: string
  originalSymbol: string
}

export const addBEP2Token = async (token: Bep2Token): Promise<ShadeTokenModel> => {
  // The names are checked in this order, and the error names the first one missing.
  required(token, 'symbol', 'name', 'originalSymbol')
  const { symbol, name, originalSymbol } = token
  return addToken('shadetoken/bep2/add', { Symbol: symbol, Name: name, OriginalSymbol: originalSymbol })
}
