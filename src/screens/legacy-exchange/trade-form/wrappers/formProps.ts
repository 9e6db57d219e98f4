import type { AccountProps } from '@/screens/wallet/components/withAccount'
import type { ShadeDexTradeHistoryModel } from '../../models/ShadeDexTradeHistoryModel'
import type { TradeState, TradeToken } from '../../state/trade/tradeTypes'

interface FormProps extends TradeState, AccountProps {
  isErc20: boolean
  isLoading: boolean
  onLoadPairs: () => void
  histories: readonly ShadeDexTradeHistoryModel[]
  loadHistories: () => void
  disableButton: { disableInput: boolean; disableOutput: boolean }
  onChangeInputToken: (token: TradeToken) => void
  onChangeInputText: (text: string) => void
  onChangeOutputToken: (token: TradeToken) => void
  onChangeOutputText: (text: string) => void
  /** The network fee when it is paid in the sold coin, else 0. */
  inputFee: number
  error: string
  onSwapTokens: () => void
  segmentIndex: number
  isSimple: boolean
  onChangeSegment: (index: number) => void
  onRetryTradeInfo: () => void
}

/** Some of the properties that travel through the form's wrappers. */
export type Form<Name extends keyof FormProps> = Pick<FormProps, Name>
