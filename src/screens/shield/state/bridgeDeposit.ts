/*
 * Gets a coin's deposit address from the bridge and puts it into the shield state together with
 * limits and expiry. `actionFetch` leads: it asks for limits and address at the same time, and
 * `generateAddress` picks the endpoint by the kind of coin. `watchOpening` is called before the
 * waiting starts, so an answer for a screen that was left is dropped. The BEP20 fee for QIV is
 * loaded separately and changes nothing but the fees.
 */
import dayjs from 'dayjs'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { QIV_ID } from '@/constants/tokenIds'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { signPublicKeyEncodeSelector, type ListedAccount } from '@/screens/wallet/state/account/accountSelectors'
import { getMinMaxDepositAmount } from '@/services/depositLimits'
import { formatUtils } from '@/utils/numbers/formatUtils'
import type { Thunk } from '@/utils/store/state'
import {
  genBSCDepositAddress,
  genCentralizedDepositAddress,
  genERC20DepositAddress,
  genETHDepositAddress,
  type DepositAddressResult,
  type DepositRequest,
} from '../api/depositApi'
import { watchOpening } from './shieldOpening'
import { actionBSCFetch, actionFetched, actionFetchFail, actionFetching, NO_FEES, shieldSelector } from './shieldSlice'

const { ETH, ERC20, BSC_BNB } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE

interface Deposit {
  selectedPrivacy: MaybeCoin
  account: ListedAccount
  signPublicKeyEncode?: string
}

const requestOf = ({ selectedPrivacy: coin, account, signPublicKeyEncode }: Deposit): DepositRequest => ({
  paymentAddress: account.PaymentAddress,
  walletAddress: account.PaymentAddress,
  tokenId: coin.tokenId,
  currencyType: coin.currencyType,
  tokenContractID: coin.contractId,
  signPublicKeyEncode,
})

/**
 * The order of the cases matters, as QIV has to be caught before the general ones. With children
 * of type 8 ('0xb') and type 3 ('0xe'), QIV is asked for with type 3 and '0xe'. Without an ERC20
 * child the contract id is undefined, and the request is refused.
 */
const generateAddress = (coin: MaybeCoin, request: DepositRequest): Promise<DepositAddressResult> => {
  if (coin.currencyType === ETH) return genETHDepositAddress(request)
  if (coin.tokenId === QIV_ID && coin.listChildToken) {
    const child = coin.listChildToken.find(({ currencyType }) => currencyType === ERC20)
    return genERC20DepositAddress({ ...request, currencyType: child?.currencyType, tokenContractID: child?.contractId })
  }
  if (coin.isErc20Token || coin.tokenId === QIV_ID) return genERC20DepositAddress(request)
  if (coin.isBep20Token || coin.currencyType === BSC_BNB) return genBSCDepositAddress(request)
  return genCentralizedDepositAddress(request)
}

/** Null for a coin that exists on no other chain. */
export const actionGetAddressToShield = async (
  deposit: Deposit,
): Promise<(DepositAddressResult & { address: string }) | null> => {
  if (!deposit.selectedPrivacy.isShadeToken) return null
  const { address, ...terms } = await generateAddress(deposit.selectedPrivacy, requestOf(deposit))
  // The address is checked at run time because the user will send coins to it; an empty or
  // non-string answer must not reach the screen.
  if (!address || typeof address !== 'string') throw new Error('Can not gen new deposit address')
  return { address, ...terms }
}

export const actionGetMinMaxShield = ({ tokenId = '' }: { tokenId?: string }) =>
  getMinMaxDepositAmount(tokenId).catch((cause: unknown) => {
    // The caller gets one stable message, with the original error kept as `cause`.
    throw new Error('Can not get min/max amount to deposit', { cause })
  })

/** Empty without a time that can be read. */
const expiryText = (time?: string) => (time && dayjs(time).isValid() ? formatUtils.formatDateTime(time) : '')

/** Loads a coin's deposit address at the bridge. A failure is stored, and passed on. */
export const actionFetch =
  (request: { tokenId?: string; selectedPrivacy?: MaybeCoin; account: ListedAccount }): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { tokenId, selectedPrivacy, account } = request
    // Returns quietly during a running load. No await stands between this check and
    // `actionFetching`, so two calls can't both get past it.
    if (!selectedPrivacy || shieldSelector(getState()).isFetching) return
    const signPublicKeyEncode = signPublicKeyEncodeSelector(getState())
    const isOpen = watchOpening()
    dispatch(actionFetching())
    try {
      const [[min, max], deposit] = await Promise.all([
        actionGetMinMaxShield({ tokenId }),
        actionGetAddressToShield({ selectedPrivacy, account, signPublicKeyEncode }),
      ])
      if (!deposit) throw new Error('This coin has no deposit address')
      if (!isOpen()) return
      const expiredAt = expiryText(deposit.expiredAt)
      // Clears fees left from an earlier coin before the new address is shown.
      dispatch(actionBSCFetch(NO_FEES))
      // `min`, `max` and the formatted `expiredAt` come after the spread, so the raw expiry is
      // replaced by the readable one.
      dispatch(actionFetched({ ...deposit, min, max, expiredAt, isPortal: false }))
    } catch (error) {
      if (isOpen()) dispatch(actionFetchFail())
      throw error
    }
  }

/** Loads what a deposit of QIV costs on Binance Smart Chain. The address is the same as on Ethereum. */
export const actionGetQIVBep20FeeToShield =
  (account: ListedAccount, signPublicKeyEncode: string | undefined, selectedPrivacy: MaybeCoin): Thunk<Promise<void>> =>
  async dispatch => {
    const isOpen = watchOpening()
    const request = requestOf({ selectedPrivacy, account, signPublicKeyEncode })
    // The address in the answer is ignored. A failure rejects to the caller and isn't stored.
    const { tokenFee, estimateFee } = await genBSCDepositAddress(request)
    if (isOpen()) dispatch(actionBSCFetch({ tokenFee, estimateFee }))
  }
