/*
 * Lets the user deposit a coin from a connected outside wallet into the shielded account. The
 * session comes from the WalletConnect context and the chain operations from the wrapper, while
 * the amount, the last hash and the refusal note are state of this screen. A press checks the
 * typed text against the balance and hands it to runDeposit, which may ask for an approval first.
 * The resulting hash opens the success dialog, and closing that clears the form and moves on to
 * the coin's wallet page. Disconnecting silences whatever a request still open reports as an
 * error.
 */
import { useIsFocused } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isMaybeSent } from 'chain-sdk'
import BtnInfinite from '@/components/buttons/BtnInfinite'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import SuccessModal from '@/components/modals/SuccessModal'
import { ANALYTICS } from '@/constants/analytics'
import { ExHandler } from '@/errors'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { requestUpdateMetrics } from '@/screens/wallet/state/requestUpdateMetrics'
import { holdRestart } from '@/services/restartHold'
import { showError } from '@/services/toast'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { balanceText, readDepositAmount } from './depositAmount'
import { isUserRefusal } from './isUserRefusal'
import { outsideCoinOf, runDeposit, type DepositedCoin } from './runDeposit'
import { styled } from './styled'
import { useOutsideBalance } from './useOutsideBalance'
import { usePressPause } from './usePressPause'
import { useWalletConnect } from './WalletConnectProvider'
import { withWalletConnectDeposit, type WalletConnectDepositProps } from './withWalletConnectDeposit'
import { WrongChainError } from './WrongChainError'

export const SHIELD_BUTTON_TITLE = {
  CONNECT: 'Connect',
  DISCONNECT: 'Disconnect',
  SHIELD: 'Deposit',
  APPROVE_SHIELD: 'Approve and Deposit',
} as const

export const SHIELD_MESSAGE = {
  REJECTED_MESS: 'Transaction shield rejected',
  SHIELD_SUCCESS_TITLE: 'Your shielding is being processed',
  SHIELD_SUCCESS_MESS: 'Its status will be appeared in the transaction history in a few minutes',
  NOTE_MESSAGE: 'Please press disconnect button and try again if there is no pop-up to deposit on external wallet.',
} as const

export interface WalletConnectShieldProps {
  /**
   * Its fields may be missing: a token without decimals counts as having 18, and a coin without a
   * contract gets the address that stands for the native coin.
   */
  selectedPrivacy: DepositedCoin
  /** True brings the choice of the two ways back. */
  setShowTerm: (show: boolean) => void
}

const styles = StyleSheet.create({
  disconnect: { height: 36, paddingHorizontal: 8 },
  amount: { flex: 1, minWidth: 0, fontSize: FONT.SIZE.superMedium },
  dimmed: { opacity: 0.4 },
  address: { maxWidth: 200 },
})

/**
 * What remains of the props after the named ones is kept together as operations, because
 * runDeposit needs the whole set.
 */
const WalletConnectShield = ({
  selectedPrivacy,
  setShowTerm,
  account,
  ...operations
}: WalletConnectShieldProps & AccountProps & WalletConnectDepositProps) => {
  const { handleConnect, handleDisconnect, handleGetBalance } = operations
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const { border1 } = useColors()
  const { session } = useWalletConnect()
  const coin = outsideCoinOf(selectedPrivacy)
  // For a native coin the token is ETH_TOKEN_ADDRESS, by which handleGetBalance knows to read the
  // account's own balance instead of a contract. The balance is undefined as long as it isn't
  // known.
  const { balance, refreshing, refresh } = useOutsideBalance(handleGetBalance, session, coin.token, coin.isBSC)
  const { busy, take } = usePressPause(1500)
  const [amountText, setAmountText] = useState('')
  const [txHash, setTxHash] = useState<string>()
  const [rejected, setRejected] = useState(false)
  // A ref, because a deposit started in an earlier render must see the change when its request
  // ends; a state value would be stale in that closure.
  const gaveUp = useRef(false)

  const { connected } = session
  // Undefined while the session has no accounts, and deposit() then does nothing.
  const [sender] = session.accounts
  const symbol = selectedPrivacy.externalSymbol ?? ''
  // The title goes by the kind of coin alone. The allowance is read during the deposit, so a token
  // whose allowance suffices shows "Approve and Deposit" as well.
  const depositTitle = coin.isNative ? SHIELD_BUTTON_TITLE.SHIELD : SHIELD_BUTTON_TITLE.APPROVE_SHIELD

  // The button only rests for a moment: a wallet may never answer, and its user confirms every request there.
  const deposit = async () => {
    // Gives plain decimal text, so "0,5" becomes "0.5", or undefined for anything malformed, zero
    // or above the balance.
    const amount = readDepositAmount(amountText, coin.decimals, balance)
    // take() comes last, so that a press with an unusable amount doesn't start the pause.
    if (!sender || !amount || !take()) return
    dispatch(requestUpdateMetrics(ANALYTICS.ANALYTIC_DATA_TYPE.SHIELD))
    try {
      // The receiver may be undefined here. runDeposit throws on that before the wallet is asked,
      // and the user sees the general error toast.
      const request = { amount, sender, receiver: account.PaymentAddress }
      setTxHash(await holdRestart(() => runDeposit(operations, coin, request)))
      // Cleared on success and not at the press, so the note about a refusal stays up during the
      // next try.
      setRejected(false)
    } catch (error) {
      // After a disconnect, the failure of a request left open is no news to the user.
      if (gaveUp.current) return
      // The user has just chosen not to repeat it, or the wallet is about to be asked for it.
      if (isMaybeSent(error)) return refresh()
      // A wrong chain has a message written for the user, and a refusal leaves a lasting note
      // under the button. Other errors get the general toast, since their texts aren't meant for
      // display.
      if (error instanceof WrongChainError) showError(error.message)
      else if (isUserRefusal(error)) setRejected(true)
      else new ExHandler(undefined).showErrorToast()
    }
  }

  const disconnect = () => {
    // Set before the session is ended, since ending it can make an open request fail at once.
    gaveUp.current = true
    inBackground(handleDisconnect())
    setShowTerm(true)
  }

  const showCoin = () => {
    // The dialog is visible as long as there is a hash, so this closes it. The amount goes too, so
    // that the same deposit isn't one press away when the user returns.
    setTxHash(undefined)
    setAmountText('')
    refresh()
    navigation.navigate('WalletDetail')
  }

  // A balance of 0 dims the maximum button just as an unknown one does, and pressing it then does
  // nothing. balanceText avoids exponents, which readDepositAmount would reject. The dialog also
  // waits for focus: a hash that arrives while another screen is in front shows once the user
  // comes back.
  return (
    <>
      <Header
        title={`Shield ${symbol}`}
        rightHeader={
          connected && (
            <ButtonBasic
              btnStyle={styles.disconnect}
              onPress={disconnect}
              customContent={
                <Text numberOfLines={1} ellipsizeMode="tail" style={styled.text}>
                  {SHIELD_BUTTON_TITLE.DISCONNECT}
                </Text>
              }
            />
          )
        }
      />
      <ScrollViewBorder
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={refresh} />}
      >
        <View style={[styled.box, { borderColor: border1 }]}>
          <BaseTextInput
            accessibilityLabel="Amount"
            placeholder="0"
            keyboardType="decimal-pad"
            editable={connected}
            value={amountText}
            onChangeText={setAmountText}
            style={styles.amount}
          />
          <View style={!balance && styles.dimmed}>
            <BtnInfinite onPress={() => balance && setAmountText(balanceText(balance))} />
          </View>
        </View>
        <RoundCornerButton
          title={connected ? depositTitle : SHIELD_BUTTON_TITLE.CONNECT}
          style={styled.button}
          disabled={busy}
          onPress={() => void (connected ? deposit() : handleConnect())}
        />
        {rejected && <Text style={[styled.note, styled.rejected]}>{SHIELD_MESSAGE.REJECTED_MESS}</Text>}
        <Text style={[styled.note, styled.warning]}>{SHIELD_MESSAGE.NOTE_MESSAGE}</Text>
        {connected && (
          <>
            <ExpandableInfoRow left="Address" right={sender} ellipsizeMode="middle" rightStyle={styles.address} />
            <ExpandableInfoRow
              left="Balance"
              right={balance === undefined ? <ActivityIndicator size="small" /> : `${balanceText(balance)} ${symbol}`}
            />
          </>
        )}
      </ScrollViewBorder>
      <SuccessModal
        visible={!!txHash && isFocused}
        title={SHIELD_MESSAGE.SHIELD_SUCCESS_TITLE}
        description={SHIELD_MESSAGE.SHIELD_SUCCESS_MESS}
        buttonTitle="Sure thing"
        closeSuccessDialog={showCoin}
      />
    </>
  )
}

/**
 * Callers pass just the coin and setShowTerm; the account and the operations come from the
 * wrapper.
 */
export const WalletConnectShieldScreen = withWalletConnectDeposit<WalletConnectShieldProps>(WalletConnectShield)

export default WalletConnectShieldScreen
