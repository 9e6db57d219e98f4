import { useEffect, useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import type { TxResult } from 'chain-sdk'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import Modal from '@/components/core/Modal'
import Text from '@/components/core/Text'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { ExHandler } from '@/errors/ExHandler'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { useColors } from '@/theme/useColors'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { useAppDispatch } from '@/utils/store/state'
import { totalFeeOf, type SendRequest } from '../models/sendRequest'
import { actionSendForPage } from '../state/sendForPage'
import { requestSendTxStyle as styles } from './shadeAppStyles'

const { CRYPTO_SYMBOL, DECIMALS } = CONSTANT_COMMONS

/** A page chooses when its request appears, so it could put one under a finger that is on its way down. */
const CONFIRMABLE_AFTER = 700

/** A request with what held when it arrived: the page may select another coin while it is on show. */
export interface ShownRequest extends SendRequest {
  url: string
  askerNote?: string
  selectedPrivacy?: MaybeCoin
}

interface RequestSendTxProps {
  request: ShownRequest
  visible: boolean
  onCancel: () => void
  onSendSuccess: (result: TxResult) => void
  onSendFailed: (error: unknown) => void
}

const Line = ({ label, value, warning }: { label: string; value?: string; warning?: string }) => {
  const { subText, border4 } = useColors()
  return (
    <View style={[styles.line, { borderColor: border4 }]} testID={`request ${label}`}>
      <Text style={[styles.label, { color: subText }]}>{label}</Text>
      {!!warning && <Text style={styles.warning}>{warning}</Text>}
      <ScrollView style={styles.valueBox} nestedScrollEnabled>
        <Text style={styles.value}>{value}</Text>
      </ScrollView>
    </View>
  )
}

/** Whether this very request has been in the user's sight for a moment. */
const useHasBeenSeen = (request: ShownRequest, isInSight: boolean): boolean => {
  const [seen, setSeen] = useState<ShownRequest>()
  useEffect(() => {
    if (!isInSight) return
    const timer = setTimeout(() => setSeen(request), CONFIRMABLE_AFTER)
    return () => clearTimeout(timer)
  }, [request, isInSight])
  return seen === request
}

/** Shows the payment that a page asks for, and sends it if the user confirms. Each request ends once. */
const RequestSendTx = ({ request, visible, onCancel, onSendSuccess, onSendFailed }: RequestSendTxProps) => {
  const { url, askerNote, toAddress, amount, info, selectedPrivacy } = request
  const dispatch = useAppDispatch()
  const { guard, isPaying: isSending } = usePayGuard()
  const hasBeenSeen = useHasBeenSeen(request, visible && !isSending)
  const answered = useRef<ShownRequest>(undefined)

  const cancel = () => {
    if (answered.current === request) return
    answered.current = request
    onCancel()
  }

  const handleSendTx = () => {
    // On phones `disabled` counts as the finger comes down; the request may be another by the time it lifts.
    if (!hasBeenSeen || answered.current === request) return
    void guard(() => {
      answered.current = request
      return dispatch(actionSendForPage(request, selectedPrivacy)).then(onSendSuccess, (error: unknown) => {
        onSendFailed(error)
        new ExHandler(error, '').showErrorToast(true)
      })
    })
  }

  // With every digit: what is cut off would be paid unseen.
  const shownAmount = formatUtils.amountFull(amount, selectedPrivacy?.shadeDecimals ?? 0)
  const totalFee = formatUtils.amountFull(totalFeeOf(request).toString(), DECIMALS.MAIN_CRYPTO_CURRENCY)

  return (
    <Modal visible={visible} close={isSending ? undefined : cancel} isShowHeader={false}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text style={styles.title}> REQUEST SEND TX </Text>
        <Line label="SHADEAPP URL" value={url} warning={askerNote} />
        <Line label="To address" value={toAddress} />
        <Line label="Amount" value={`${shownAmount} ${selectedPrivacy?.symbol ?? ''}`} />
        <Line label="Fee" value={`${totalFee} ${CRYPTO_SYMBOL.QIV}`} />
        <Line label="Info" value={info} />
        <View style={styles.buttons}>
          <BtnSecondary title="Cancel" wrapperStyle={styles.button} onPress={() => isSending || cancel()} />
          <BtnPrimary
            title={isSending ? 'Sending...' : 'Confirm Send'}
            wrapperStyle={styles.button}
            disabled={!hasBeenSeen}
            onPress={handleSendTx}
          />
        </View>
      </ScrollView>
      {isSending && <LoadingTxModal />}
    </Modal>
  )
}

export default RequestSendTx
