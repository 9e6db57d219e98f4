/*
 * Lets the user choose between a generated shielding address and an outside wallet, then starts
 * the chosen way. The choice isn't held here: a tap reports its index through `onSelected`, and
 * the parent hands it back as `selectedTerm`. The button runs `next`, which calls `handleShield`
 * or waits for `handleConnect`, and moves on with `onNextPress`. What is thrown on the way ends in
 * an error toast.
 */
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import RatioIcon from '@/components/icons/RatioIcon'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { ExHandler } from '@/errors'
import type { SelectedPrivacy } from '@/screens/coins/models/SelectedPrivacy'
import { showError } from '@/services/toast'
import { useColors } from '@/theme/useColors'
import { styled } from './styled'
import { usePressPause } from './usePressPause'
import { withWalletConnectDeposit, type WalletConnectDepositProps } from './withWalletConnectDeposit'

/** All may be missing: a push message can open the route bare. */
export interface TermOfUseShieldProps {
  selectedPrivacy?: Partial<Pick<SelectedPrivacy, 'symbol' | 'rootNetworkName'>>
  /** 0: a shielding address, 1: an outside wallet. */
  selectedTerm?: number
  /**
   * Gets the position of the tapped title in the list below, so the order of the titles must agree
   * with the meaning of `selectedTerm`.
   */
  onSelected?: (index: number) => void
  onNextPress?: () => void
  handleShield?: () => unknown
}

/**
 * Must stay the position of the "Connect" title in that list.
 */
const OUTSIDE_WALLET = 1

const TermOfUseShield = ({
  selectedPrivacy,
  selectedTerm,
  onSelected,
  onNextPress,
  handleShield,
  handleConnect,
}: TermOfUseShieldProps & WalletConnectDepositProps) => {
  const { border1, ctaMain } = useColors()
  const { busy, take } = usePressPause(500)
  // With `Ethereum` as the network this gives "your Ethereum wallet". Without a name it gives
  // "your wallet", as `filter` drops the gap.
  const yourWallet = ['your', selectedPrivacy?.rootNetworkName, 'wallet'].filter(Boolean).join(' ')
  // The choice 0 is valid, so nothing here may test `selectedTerm` for truth. With none made this
  // is false, and the button stays disabled.
  const byWallet = selectedTerm === OUTSIDE_WALLET

  const next = async () => {
    // `busy` disables the button only from the next render on, so `take` is asked here too, and a
    // press it declines does nothing.
    if (!take()) return
    try {
      // An address is asked for without waiting, so the next step follows at once. A connection is
      // waited for, and if it comes to nothing the user stays on this screen with the choice
      // intact.
      if (!byWallet) handleShield?.()
      else if (!(await handleConnect())) return showError('WalletConnect connection rejected')
      onNextPress?.()
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

  return (
    <>
      <Header title={`Shield ${selectedPrivacy?.symbol ?? ''}`} />
      <ScrollViewBorder>
        <Text style={[styled.text, { marginBottom: 8 }]}>
          {`To anonymize your coins, you'll need to send funds to Quorlan. You can simply generate a shielding address, or connect directly with the bridge smart contract using ${yourWallet}.`}
        </Text>
        {['Generate a shielding address', `Connect ${yourWallet}`].map((title, index) => (
          <TouchableOpacity
            key={title}
            accessibilityRole="radio"
            aria-checked={index === selectedTerm}
            style={[styled.box, { marginTop: 16, borderColor: index === selectedTerm ? ctaMain : border1 }]}
            onPress={() => onSelected?.(index)}
          >
            <RatioIcon selected={index === selectedTerm} />
            <Text style={[styled.text, { flex: 1 }]}>{title}</Text>
          </TouchableOpacity>
        ))}
        <RoundCornerButton
          title={byWallet ? 'Launch my wallet' : 'Next'}
          style={styled.button}
          disabled={busy || typeof selectedTerm !== 'number'}
          onPress={() => void next()}
        />
        {byWallet && (
          <Text style={styled.note}>
            Your wallet will launch and prompt you to approve the connection. Simply follow the instructions to complete
            the shielding process.
          </Text>
        )}
      </ScrollViewBorder>
    </>
  )
}

/**
 * The wrapper supplies `handleConnect`, so users of this screen pass only `TermOfUseShieldProps`.
 */
export const TermOfUseShieldScreen = withWalletConnectDeposit<TermOfUseShieldProps>(TermOfUseShield)

/** As a route of its own it has no frame around it. */
export default withLayout_2(TermOfUseShieldScreen)
