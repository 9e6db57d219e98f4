import { useRoute } from '@react-navigation/native'
import type { ComponentType } from 'react'
import NothingToShow from '@/components/layout/NothingToShow'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { useAppSelector } from '@/utils/store/state'
import { amountText, readTyped } from '../state/trade/amountTexts'
import type { TradeOrder } from '../state/trade/sendTrade'
import { tradeSelector, tradingFeeSelector } from '../state/trade/tradeSelectors'
import type { TradeQuote, TradeRoute, TradeToken } from '../state/trade/tradeTypes'

/** Amounts are in base units. */
export interface TradeConfirmParams {
  inputToken: TradeToken | null | undefined
  /** What enters the pool. */
  inputValue: number | null | undefined
  /** What the user pays, as typed. */
  inputText: string
  outputToken: TradeToken | null | undefined
  outputValue?: number | null
  minimumAmount: number | null | undefined
  inputBalance?: number | null
  qivBalance?: number | null
  pair?: TradeRoute
  fee: number
  feeToken?: TradeToken
  isErc20?: boolean
  quote?: TradeQuote | null
  /** Runs when the success dialog is closed, or on leaving a trade that may have been sent. */
  onTradeSuccess?: () => void
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    TradeConfirm: TradeConfirmParams
  }
}

export interface Preview {
  inputToken: TradeToken
  inputValue: number | null
  /** Rounded down to the coin's decimals. */
  inputText: string
  outputToken: TradeToken
  minimumAmount: number
  pair: TradeRoute
  isErc20: boolean
  quote: TradeQuote | null
  slippage: number
  /** What "Confirm" sends; none when the parameters make no order. */
  order: TradeOrder | undefined
  onTradeSuccess: (() => void) | undefined
}

export const PREVIEW_TITLE = 'Order preview'

const isCoin = (token?: TradeToken | null): token is TradeToken => typeof token?.id === 'string' && !!token.id

const isAmount = (value: unknown): value is number => Number.isFinite(value)

/** A push message can open the screen with texts for parameters, or lay them over those of a real order. */
const usePreview = (): Preview | undefined => {
  const params: Partial<TradeConfirmParams> = useRoute().params ?? {}
  const { inputToken, inputValue, outputToken, minimumAmount, fee, pair, quote, onTradeSuccess } = params
  const { slippage, fee: shownFee } = useAppSelector(tradeSelector)
  const { tradingFee } = useAppSelector(tradingFeeSelector)()
  if (!isCoin(inputToken) || !isCoin(outputToken)) return undefined

  const paid = convertUtils.toOriginalAmount(readTyped(String(params.inputText)), inputToken.shadeDecimals)
  // The fee rows read the form's state, so no other fee may be sent.
  const isOrder = isAmount(inputValue) && isAmount(minimumAmount) && fee === shownFee
  return {
    inputToken,
    inputValue: isAmount(inputValue) ? inputValue : null,
    inputText: amountText(paid, inputToken),
    outputToken,
    minimumAmount: isAmount(minimumAmount) ? minimumAmount : 0,
    pair: Array.isArray(pair) ? pair : null,
    isErc20: params.isErc20 === true,
    quote: typeof quote === 'object' ? quote : null,
    slippage,
    order: isOrder
      ? {
          tokenIDToSell: inputToken.id,
          sellAmount: inputValue,
          tokenIDToBuy: outputToken.id,
          minAcceptableAmount: minimumAmount,
          fee,
          tradingFee,
        }
      : undefined,
    onTradeSuccess: typeof onTradeSuccess === 'function' ? onTradeSuccess : undefined,
  }
}

/** Without both coins there is nothing to show but the way back. */
export const withTradeConfirmParams = (Screen: ComponentType<Preview>) =>
  function WithTradeConfirmParams() {
    const preview = usePreview()
    return preview ? <Screen {...preview} /> : <NothingToShow title={PREVIEW_TITLE} />
  }
