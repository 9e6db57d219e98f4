/*
 * Shows the outcome of a payment as labelled rows, taken entirely from the route's params.
 * ReceiptScreen checks that there is a usable receipt and shows a notice otherwise; Receipt lays
 * out the rows and leaves out optional ones that have no value. The only thing read from the store
 * is the list of saved receivers, which the save button needs.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import OpenUrlIcon from '@/components/icons/OpenUrlIcon'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { ExHandler } from '@/errors/ExHandler'
import { linkingService } from '@/services/linkingService'
import { FONT } from '@/theme/font'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { useAppSelector } from '@/utils/store/state'
import { useBtnSaveReceiver } from '../components/useBtnSaveReceiver'
import type { ReceiptParams } from '../models/receipt'
import { listOf } from '../state/receivers/receiversSlice'

const styles = StyleSheet.create({
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.veryLarge, textAlign: 'center', marginVertical: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 12 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular },
  label: { minWidth: 80 },
  value: { flex: 1 },
  none: { textAlign: 'center' },
})

/**
 * A link row opens its own value, so the value has to be the full URL. Long values stay on one
 * line and are shortened in the middle, which keeps both ends of an address readable.
 */
const ReceiptRow = ({ label, value, isLink = false }: { label: string; value: string; isLink?: boolean }) => {
  const content = (
    <>
      <Text4 style={[styles.text, styles.label]} numberOfLines={1} ellipsizeMode="middle">{`${label}:`}</Text4>
      <Text style={[styles.text, styles.value]} numberOfLines={1} ellipsizeMode="middle">
        {value}
      </Text>
    </>
  )
  if (!isLink) return <View style={styles.row}>{content}</View>
  return (
    <TouchableOpacity style={styles.row} accessibilityRole="link" onPress={() => void linkingService.openUrl(value)}>
      {content}
      <OpenUrlIcon />
    </TouchableOpacity>
  )
}

const Receipt = ({ receipt }: { receipt: ReceiptParams }) => {
  // The amount comes in base units and is formatted with shadeDecimals: 25000000 with 8 stands for
  // 0.25. The fee is shown as it comes, so a numeric 0 has no row while the text '0' would have
  // one. lockTime is in seconds and is multiplied by 1000 for the formatter.
  const { title, toAddress, lockTime, originalAmount, shadeDecimals, tokenSymbol = '', fee, feeUnit = '' } = receipt
  const { txId, tokenId, keySaveAddressBook: keySave } = receipt
  const { navigate } = useNavigation()
  // keySave picks one of the separate receiver lists. An address saved in one of them can still be
  // offered for another.
  const receivers = useAppSelector(state => listOf(state.receivers, keySave).receivers)

  // Hands the address form the same keySave, so the new entry is meant for the list that was
  // searched here.
  const onSaveReceivers = () => {
    try {
      navigate('FrequentReceiversForm', { info: { address: toAddress, tokenId }, keySave, headerTitle: 'Save address' })
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }
  // The hook decides from the list and the address whether there is a button to show; its result
  // is rendered as it is.
  const [saveButton] = useBtnSaveReceiver({ onSaveReceivers, receivers, toAddress, keySave })

  return (
    <>
      <Header title="" onGoBack={() => navigate('WalletDetail')} />
      <ScrollViewBorder>
        <Text style={styles.title}>{title}</Text>
        {!!toAddress && <ReceiptRow label="To" value={toAddress} />}
        {!!lockTime && <ReceiptRow label="Time" value={formatUtils.formatDateTime(lockTime * 1000)} />}
        <ReceiptRow label="Amount" value={`${formatUtils.amount(originalAmount, shadeDecimals)} ${tokenSymbol}`} />
        {!!fee && <ReceiptRow label="Fee" value={`${fee} ${feeUnit}`} />}
        {!!txId && (
          <ReceiptRow isLink label="TxID" value={`${CONSTANT_CONFIGS.EXPLORER_BREVANT_CHAIN_URL}/tx/${txId}`} />
        )}
        {saveButton}
      </ScrollViewBorder>
    </>
  )
}

/** Sums up a send or an unshield. Back leads to the coin, never to the form that paid. */
const ReceiptScreen = () => {
  const receipt = useParam('Receipt', 'params')
  // Without keySaveAddressBook there is no list to look up, so such a receipt counts as missing.
  // The key gives a receipt with another transaction a fresh component.
  if (receipt?.keySaveAddressBook) return <Receipt key={receipt.txId} receipt={receipt} />
  return (
    <>
      <Header title="" />
      <ScrollViewBorder>
        <Text style={[styles.text, styles.none]}>There is no receipt to show.</Text>
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(ReceiptScreen)
