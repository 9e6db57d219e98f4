import { useRef, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { ExHandler } from '@/errors/ExHandler'
import { showInfo } from '@/services/toast'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { styled } from '../components/detailStyles'
import Hook from '../components/Hook'
import type { HistoryDetailRow } from '../state/detailRows'
import { actionRetryShield } from '../state/historyActions'

/** Asks the bridge to go on with the shield, then leaves the screen, whatever the answer. */
const RetryButton = ({ title }: { title: string }) => {
  const dispatch = useAppDispatch()
  const { goBack, isFocused } = useNavigation()
  const [isRunning, setRunning] = useState(false)
  // Two taps may come before the next drawing.
  const isTaken = useRef(false)

  const retry = async () => {
    if (isTaken.current) return
    isTaken.current = true
    setRunning(true)
    try {
      if (await dispatch(actionRetryShield()))
        showInfo('Your request has been sent, we will process it soon. The history status will be updated')
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
    isTaken.current = false
    setRunning(false)
    if (isFocused()) goBack()
  }

  return (
    <TouchableOpacity style={styled.btnResumeOrRetry} onPress={() => void retry()}>
      <Text style={styled.textBtnResumeOrRetry}>{isRunning ? `${title}...` : title}</Text>
    </TouchableOpacity>
  )
}

/** Below this window width a status and its button only fit when the label gives up its column. */
const NARROW = 360
const SHORT_LABEL = { minWidth: 70 }

const TxHistoryDetailItem = (row: HistoryDetailRow) => {
  const isNarrow = useWindowDimensions().width < NARROW
  const hasButton = row.canResumeExpiredShield || row.canRetryInvalidAmountShield
  return (
    <Hook
      label={row.label}
      labelStyle={hasButton && isNarrow && SHORT_LABEL}
      valueText={row.value}
      disabled={row.disabled}
      // A status without a colour keeps that of other texts.
      valueTextStyle={!!row.valueTextStyle?.color && row.valueTextStyle}
      // "Invalid amount" doesn't fit on one line beside its button.
      moreLines={row.fullText || row.canRetryInvalidAmountShield}
      copyable={row.copyable}
      openUrl={row.openUrl}
      handleOpenLink={row.handleOpenUrl}
      message={row.showDetail ? row.detail : ''}
    >
      {hasButton && (
        <>
          {row.canResumeExpiredShield && <RetryButton title="Resume" />}
          {row.canRetryInvalidAmountShield && <RetryButton title="Retry" />}
        </>
      )}
    </Hook>
  )
}

export default TxHistoryDetailItem
