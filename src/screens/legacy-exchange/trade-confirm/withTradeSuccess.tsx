/*
 * Keeps the success dialog's visibility and gives the layers inside a `showSuccess` to open it.
 * Closing it ends the preview.
 */
import { useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { useNavigation } from '@/utils/navigation/useNavigation'
import TradeSuccessDialog from './TradeSuccessDialog'
import type { Preview } from './withTradeConfirmParams'

export interface TradeSuccessProps {
  /** Shows or hides the dialog. */
  showSuccess: (visible: boolean) => void
}

export const withTradeSuccess = screenWrapper((preview: Preview) => {
  const [visible, setVisible] = useState(false)
  const { goBack } = useNavigation()
  // Hides the dialog, lets the form reload through the optional callback, then leaves the preview.
  const keepTrading = () => {
    setVisible(false)
    preview.onTradeSuccess?.()
    goBack()
  }
  // The dialog names `minimumAmount`, the least that will be bought.
  return {
    showSuccess: setVisible,
    beside: (
      <TradeSuccessDialog
        visible={visible}
        inputToken={preview.inputToken}
        inputValue={preview.inputText}
        outputToken={preview.outputToken}
        outputValue={preview.minimumAmount}
        closeSuccessDialog={keepTrading}
      />
    ),
  }
})
