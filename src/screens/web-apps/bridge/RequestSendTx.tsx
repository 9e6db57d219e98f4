import { useRef, type PropsWithChildren } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { TxResult } from 'chain-sdk'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import Modal from '@/components/core/Modal'
import Text from '@/components/core/Text'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { ExHandler } from '@/errors/ExHandler'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { showSuccess } from '@/services/toast'
import { useColors } from '@/theme/useColors'
import { useAppDispatch } from '@/utils/store/state'
import type { SendRequest } from '../models/sendRequest'
import { actionSendForPage } from '../state/sendForPage'
import { siteOf } from './addressOf'
import ReceiverList from './ReceiverList'
import { qivText, totalText } from './requestAmounts'
import { requestSendTxStyle as styles } from './shadeAppStyles'
import { useSight, useTerms } from './useSight'

/** A request with what held when it arrived: the page may select another coin while it is on show. */
export interface ShownRequest extends SendRequest {
  url: string
  /** The asker's site, as the web view names it. */
  site?: string
  askerNote?: string
  selectedPrivacy?: MaybeCoin
}

interface RequestSendTxProps {
  request: ShownRequest
  visible: boolean
  onConfirm: () => void
  onCancel: () => void
  onSendSuccess: (result: TxResult) => void
  onSendFailed: (error: unknown) => void
}

/** Letters of the site that can be seen without scrolling. */
const SITE_ROOM = 100

interface LineProps extends PropsWithChildren {
  label: string
  value?: string
  warning?: string
}

const Line = ({ label, value, warning, children }: LineProps) => {
  const { subText, border4 } = useColors()
  return (
    <View style={[styles.line, { borderColor: border4 }]} testID={`request ${label}`}>
      <Text style={[styles.label, { color: subText }]}>{label}</Text>
      {!!warning && <Text style={styles.warning}>{warning}</Text>}
      {children ?? (
        <ScrollView style={styles.valueBox} nestedScrollEnabled>
          <Text style={styles.value}>{value}</Text>
        </ScrollView>
      )}
    </View>
  )
}

interface ConfirmButtonProps {
  terms: string
  isInSight: boolean
  isSending: boolean
  onPress: () => void
}

/** Takes a press once the user has had the terms in sight for a moment. */
const ConfirmButton = ({ terms, isInSight, isSending, onPress }: ConfirmButtonProps) => {
  const { hasBeenSeen, lookAgain } = useSight(terms, isInSight)
  const isTooEarly = !hasBeenSeen && !isSending
  return (
    <View style={styles.button}>
      <BtnPrimary
        // A button of its own: no focus and no finger held down lasts from one request to the next.
        key={String(isTooEarly)}
        title={isSending ? 'Sending...' : 'Confirm Send'}
        disabled={isTooEarly}
        // On phones `disabled` counts as the finger comes down; the request may be another by the time it lifts.
        onPress={() => hasBeenSeen && onPress()}
      />
      {/* Browsers report no press on a disabled button. One here was meant for what stood there before. */}
      {isTooEarly && (
        <View
          style={StyleSheet.absoluteFill}
          testID="too early"
          onStartShouldSetResponder={() => true}
          onResponderGrant={lookAgain}
          onResponderRelease={lookAgain}
        />
      )}
    </View>
  )
}

/** Shows the payment that a page asks for, and sends it if the user confirms. Each request ends once. */
const RequestSendTx = ({ request, visible, onConfirm, onCancel, onSendSuccess, onSendFailed }: RequestSendTxProps) => {
  const { url, askerNote, toAddress, paymentInfos, info, selectedPrivacy } = request
  const dispatch = useAppDispatch()
  const { guard, isPaying: isSending } = usePayGuard()
  const { terms, news } = useTerms(request, isSending)
  const answered = useRef<ShownRequest>(undefined)

  const cancel = () => {
    if (answered.current === request) return
    answered.current = request
    onCancel()
  }

  const handleSendTx = () => {
    if (answered.current === request) return
    void guard(() => {
      answered.current = request
      onConfirm()
      return dispatch(actionSendForPage(request, selectedPrivacy)).then(
        result => {
          onSendSuccess(result)
          // The page may have gone, or tell something else.
          showSuccess('The payment was sent.')
        },
        (error: unknown) => {
          onSendFailed(error)
          new ExHandler(error, '').showErrorToast(true)
        },
      )
    })
  }

  return (
    <Modal visible={visible} close={isSending ? undefined : cancel} isShowHeader={false}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text style={styles.title}> REQUEST SEND TX </Text>
        <Line label="SHADEAPP URL" value={siteOf(url, SITE_ROOM)} warning={askerNote} />
        {paymentInfos.length ? (
          <Line label="To address" warning={`This pays ${paymentInfos.length + 1} receivers`}>
            <ReceiverList request={request} />
          </Line>
        ) : (
          <Line label="To address" value={toAddress} />
        )}
        <Line label="Amount" value={totalText(request)} />
        <Line label="Fee" value={qivText(MAX_FEE_PER_TX)} />
        <Line label="Info" value={info} />
        {!!news && (
          <Text accessibilityRole="alert" style={styles.news}>
            {news}
          </Text>
        )}
        <View style={styles.buttons}>
          <BtnSecondary title="Cancel" wrapperStyle={styles.button} onPress={() => isSending || cancel()} />
          <ConfirmButton terms={terms} isInSight={visible && !isSending} isSending={isSending} onPress={handleSendTx} />
        </View>
      </ScrollView>
      {isSending && <LoadingTxModal inWindow />}
    </Modal>
  )
}

export default RequestSendTx
