/*
 * Tells the user that the order was placed, naming both coins and amounts, and hands the closing
 * of the dialog to its caller.
 */
import SuccessModal from '@/components/modals/SuccessModal'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { amountText } from '../state/trade/amountTexts'
import type { TradeToken } from '../state/trade/tradeTypes'

interface TradeSuccessDialogProps {
  visible?: boolean
  inputToken: TradeToken
  /** As it is shown. */
  inputValue: string
  outputToken: TradeToken
  /** In base units. */
  outputValue: number
  closeSuccessDialog: () => void
}

const TradeSuccessDialog = (props: TradeSuccessDialogProps) => {
  const { visible = false, inputToken, inputValue, outputToken, outputValue, closeSuccessDialog } = props
  // The two amounts come in different forms: this one is in base units and needs the coin to
  // become text, while `inputValue` is already text and goes into the sentence unchanged.
  const bought = `${amountText(outputValue, outputToken)} ${outputToken.symbol}`
  return (
    <SuccessModal
      visible={visible}
      title={`${MESSAGES.TRADE_SUCCESS_TITLE}!`}
      description={`You placed an order to buy ${bought} for ${inputValue} ${inputToken.symbol}.`}
      extraInfo={MESSAGES.TRADE_SUCCESS}
      buttonTitle="Keep trading"
      closeSuccessDialog={closeSuccessDialog}
    />
  )
}

export default TradeSuccessDialog
