import { CONSTANT_COMMONS } from '@/constants/commons'
import type { SelectedPrivacy } from '@/screens/coins/models/SelectedPrivacy'
import { toAmountText, toExactBaseUnits } from './amounts'

const { ETH, BSC_BNB } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE

type Coin = Partial<SelectedPrivacy>

/** What the user has entered for an unshield. */
export interface UnshieldInputs {
  /** As typed. */
  amount: string
  address: string
  memo?: string
}

/** Equal for two unshields exactly when the bridge's quote for one holds for the other. */
export const quoteKey = (coin: Coin, { amount, address, memo }: UnshieldInputs): string =>
  JSON.stringify([coin.paymentAddress, coin.tokenId, coin.currencyType, address, amount, memo ?? ''])

/** An unshield as the bridge is told of it, for the quote and for the report alike. */
export const bridgeOrderOf = (coin: Coin, { amount, address }: UnshieldInputs) => {
  const originalAmount = toExactBaseUnits(amount, coin.shadeDecimals)
  const isChainsOwnCoin = coin.currencyType === ETH || coin.currencyType === BSC_BNB
  return {
    requestedAmount: toAmountText(originalAmount, coin.shadeDecimals),
    originalAmount,
    paymentAddress: address,
    walletAddress: coin.paymentAddress,
    tokenContractID: isChainsOwnCoin ? '' : coin.contractId,
    tokenId: coin.tokenId ?? '',
    currencyType: coin.currencyType,
    isErc20Token: coin.isErc20Token,
    isBep20Token: coin.isBep20Token,
    externalSymbol: coin.externalSymbol,
  }
}
