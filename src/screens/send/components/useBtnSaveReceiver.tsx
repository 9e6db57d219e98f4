/*
 * Decides once, on the first render, whether an address still needs saving, and hands the caller
 * either a ready button or null. The saving itself is left to `onSaveReceivers`.
 */
import { useState, type ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import { listAllMasterKeyAccounts } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { useAppSelector } from '@/utils/store/state'
import { IN_NETWORK_RECEIVERS, type Receiver } from '../models/receiver'

interface SaveOffer {
  onSaveReceivers: () => void
  receivers: readonly Receiver[]
  toAddress: string
  keySave: string
}

const styles = StyleSheet.create({ button: { width: '100%', marginVertical: 30 } })

/** The button that saves an address, unless it was saved already or is the user's own when the screen first shows. */
export const useBtnSaveReceiver = ({
  onSaveReceivers,
  receivers,
  toAddress,
  keySave,
}: SaveOffer): [ReactElement | null] => {
  const accounts = useAppSelector(listAllMasterKeyAccounts)
  // The initializer runs only on the first render, so the button doesn't vanish when saving adds
  // the address to `receivers`; a later change of `toAddress` isn't looked up either. The user's
  // own accounts count only for the in-network list.
  const [isKnown] = useState(
    () =>
      receivers.some(({ address }) => address === toAddress) ||
      (keySave === IN_NETWORK_RECEIVERS && accounts.some(({ PaymentAddress }) => PaymentAddress === toAddress)),
  )
  const button = <ButtonBasic title="Save this address" btnStyle={styles.button} onPress={onSaveReceivers} />
  return [isKnown ? null : button]
}
