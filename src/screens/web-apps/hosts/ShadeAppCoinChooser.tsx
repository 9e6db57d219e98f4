/*
 * A header button with the selected coin's logo, which opens a dialog to pick another coin. The
 * selection belongs to the caller: this component holds only whether the dialog was opened, passes
 * the picked id on and closes. The list reads balances from the store, so opening also asks for
 * those that are missing.
 */
import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import MessageBox from '@/components/common/MessageBox'
import Modal from '@/components/core/Modal'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import TokenIcon from '@/screens/coins/components/TokenIcon'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { loadMissingBalances } from '@/screens/coins/state/loadBalance'
import { followed } from '@/screens/coins/state/tokenSelectors'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useColors } from '@/theme/useColors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { shadeAppStyles } from '../bridge/shadeAppStyles'
import CoinChooserList from './CoinChooserList'

interface ShadeAppCoinChooserProps {
  selectedPrivacy?: MaybeCoin
  /**
   * The result is ignored, so a handler that returns the selected coin fits as well.
   */
  onSelect: (tokenId: string) => unknown
}

/** The selected coin's logo; a tap lets the user pick QIV or any followed coin. */
const ShadeAppCoinChooser = ({ selectedPrivacy, onSelect }: ShadeAppCoinChooserProps) => {
  const dispatch = useAppDispatch()
  const [isShowInfo, setIsShowInfo] = useState(false)
  const tokens = useAppSelector(followed)
  // An account is enough to show the list even with no followed coin, because the list adds QIV by
  // itself.
  const hasAccount = useAppSelector(state => !!defaultAccountSelector(state))
  const { border4 } = useColors()
  // Balances must not show above the passcode lock.
  const isInFront = useIsFocused()
  // Missing balances are asked for on each opening and not on mount, so a chooser that is never
  // opened loads nothing.
  const open = () => {
    setIsShowInfo(true)
    dispatch(loadMissingBalances())
  }
  // Losing focus only hides the dialog; without this call it would come back when the screen is in
  // front again.
  const close = () => setIsShowInfo(false)

  const handleSelectToken = (tokenId: string) => {
    onSelect(tokenId)
    close()
  }

  return (
    <>
      <TouchableOpacity accessibilityLabel="Choose token" style={shadeAppStyles.chooserButton} onPress={open}>
        <TokenIcon tokenId={selectedPrivacy?.tokenId} />
      </TouchableOpacity>
      <Modal visible={isShowInfo && isInFront} close={close} headerText="Choose token">
        <View style={{ height: StyleSheet.hairlineWidth, backgroundColor: border4 }} />
        {tokens.length > 0 || hasAccount ? (
          <CoinChooserList tokens={tokens} onSelectToken={handleSelectToken} />
        ) : (
          <MessageBox text="There has no token to display." />
        )}
      </Modal>
    </>
  )
}

export default ShadeAppCoinChooser
