import {
  BurningDepositToExchangeMeta,
  Wallet,
  type AmountLike,
  type StoredTx,
  type TokenForm,
  type TxResult,
} from 'chain-sdk'
import type { MaybeAccount, MaybeWallet } from '@/services/wallet/accountRecord'
import { getAccount } from '@/services/wallet/accountWallet'
import { walletManager } from '@/services/wallet/walletManager'
import type { CustomTokenModel } from '../models/CustomTokenModel'
import { flatTokens, mergeTokens } from '../models/mergeTokens'
import { getTokenInfo } from './tokenApi'

export { QIV } from '@/constants/coins'

interface Mint {
  wallet: MaybeWallet
  account: MaybeAccount
  fee: AmountLike
  info?: string
  tokenName: string
  tokenSymbol: string
  tokenAmount: AmountLike
}

/** Mints a coin to the account itself. */
const createSendShadeToken = async ({
  wallet,
  account,
  fee,
  info,
  tokenName,
  tokenSymbol,
  tokenAmount,
}: Mint): Promise<TxResult> => {
  const accountWallet = await getAccount(account, wallet)
  const tokenPayments = [{ Amount: tokenAmount, PaymentAddress: accountWallet.PaymentAddress }]
  return accountWallet.createAndSendInitTokenTx({
    transfer: { fee, info, tokenPayments },
    extra: { tokenName, tokenSymbol },
  })
}

/** Burns a coin toward the older exchange's contract, which credits it to the remote address. */
const depositToSmartContract = async (
  token: TokenForm,
  nativeFee: AmountLike,
  tokenFee: AmountLike,
  remoteAddress: string,
  account: MaybeAccount,
  wallet: MaybeWallet,
): Promise<TxResult> => {
  Wallet.resetProgressTx()
  const accountWallet = await getAccount(account, wallet)
  const result = await accountWallet.createAndSendBurningRequestTx(
    [],
    token,
    nativeFee,
    tokenFee,
    remoteAddress,
    BurningDepositToExchangeMeta,
  )
  Wallet.resetProgressTx()
  return result
}

/** The coins minted on the chain. */
const getPrivacyTokens = (): Promise<CustomTokenModel[]> => getTokenInfo()

interface CoinOfAccount {
  account: MaybeAccount
  wallet: Wallet
  token?: { id?: string }
}

/** The account's stored transactions of a coin. */
const getTokenHistory = async ({ account, wallet, token }: CoinOfAccount): Promise<StoredTx[]> => {
  if (!token?.id) throw new Error('Token is required')
  await walletManager.updateStatusHistory(wallet).catch(() => {}) // the stored history is good enough
  return (await getAccount(account, wallet)).getPrivacyTokenTxHistoryByTokenID(token.id)
}

/** Work on coins that several features share. */
export const tokenService = {
  createSendShadeToken,
  depositToSmartContract,
  getPrivacyTokens,
  getTokenHistory,
  mergeTokens,
  flatTokens,
}
