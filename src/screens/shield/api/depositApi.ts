/*
 * Requests deposit addresses from the service over three paths and renames the fields of the reply
 * for the rest of the app. Each exported function checks its request, builds a body and passes it
 * to `generate`, which alone does the posting. Nothing is cached here, so calling again asks the
 * service again, and a failed post rejects.
 */
import { CONSTANT_COMMONS } from '@/constants/commons'
import { required } from '@/screens/coins/api/required'
import { apiServiceClient } from '@/services/apiServiceClient'
import type { ShieldFees } from '../state/shieldSlice'

export interface DepositRequest {
  paymentAddress?: string
  walletAddress?: string
  tokenId?: string
  currencyType?: number
  signPublicKeyEncode?: string
  tokenContractID?: string
}

export interface DepositAddressResult extends ShieldFees {
  address?: string
  /** A date and time as the service writes it. */
  expiredAt?: string
  decentralized?: number
}

/**
 * Fees can come as a number or as text such as "0.0307169"; they are passed on unconverted.
 */
interface DepositReply {
  Address?: string
  ExpiredAt?: string
  Decentralized?: number
  EstimateFee?: number | string
  TokenFee?: number | string
}

const AddressType = CONSTANT_COMMONS.ADDRESS_TYPE.DEPOSIT

const check = (request: DepositRequest) => required(request, 'paymentAddress', 'walletAddress', 'tokenId')

const generate = async (path: string, body: object, signPublicKeyEncode?: string): Promise<DepositAddressResult> => {
  // Without a key the body has no `SignPublicKeyEncode` field at all.
  const signed = signPublicKeyEncode ? { ...body, SignPublicKeyEncode: signPublicKeyEncode } : body
  // A null reply becomes an empty object, so the caller gets a result whose fields are all
  // undefined, not an error.
  const reply = (await apiServiceClient.post<DepositReply | null>(path, signed)) ?? {}
  return {
    address: reply.Address,
    expiredAt: reply.ExpiredAt,
    decentralized: reply.Decentralized,
    estimateFee: reply.EstimateFee,
    tokenFee: reply.TokenFee,
  }
}

/**
 * Spreading an undefined `contract` adds nothing, so the body for centralized coins has no
 * `Erc20TokenAddress` field.
 */
const bodyOf = (request: DepositRequest, contract?: { Erc20TokenAddress?: string }) => ({
  CurrencyType: request.currencyType,
  AddressType,
  PaymentAddress: request.paymentAddress,
  WalletAddress: request.walletAddress,
  ...contract,
  PrivacyTokenAddress: request.tokenId,
  NewShieldDecentralized: 1,
})

/** For coins that the bridge's service takes in itself. */
export const genCentralizedDepositAddress = async (request: DepositRequest): Promise<DepositAddressResult> => {
  check(request)
  return generate('ota/generate', bodyOf(request), request.signPublicKeyEncode)
}

/**
 * Posts to the same path as `genERC20DepositAddress`; the bodies differ only in
 * `Erc20TokenAddress`.
 */
export const genETHDepositAddress = async (request: DepositRequest): Promise<DepositAddressResult> => {
  check(request)
  return generate('eta/generate', bodyOf(request, { Erc20TokenAddress: '' }), request.signPublicKeyEncode)
}

export const genERC20DepositAddress = async (request: DepositRequest): Promise<DepositAddressResult> => {
  check(request)
  // The contract is checked here and not in `check`, because the other kinds of coin are requested
  // without one.
  required(request, 'tokenContractID')
  const body = bodyOf(request, { Erc20TokenAddress: request.tokenContractID })
  return generate('eta/generate', body, request.signPublicKeyEncode)
}

/** For BNB on Binance Smart Chain and its tokens; the service knows the rest by the coin's id. */
export const genBSCDepositAddress = async (request: DepositRequest): Promise<DepositAddressResult> => {
  check(request)
  const body = { AddressType, WalletAddress: request.walletAddress, PrivacyTokenAddress: request.tokenId }
  return generate('bsc/generate', body, request.signPublicKeyEncode)
}
