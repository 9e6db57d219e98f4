/*
 * Frames a liquidity form with a header, pull to refresh, notices, the main button, the faucet
 * note and the success dialog. The screen hands in its form as children and its state and handlers
 * as props; the page itself remembers only whether a load has begun. Pressing and closing are
 * passed on to the screen, while a change of account is dealt with here.
 */
import { useState, type ReactNode } from 'react'
import ButtonTrade from '@/components/buttons/ButtonTrade'
import Notice from '@/components/common/Notice'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import SuccessModal from '@/components/modals/SuccessModal'
import { useAppDispatch } from '@/utils/store/state'
import FaucetFeeNote from '../components/faucet/FaucetFeeNote'
import { useOnAccountChange } from '../components/trade/useOnAccountChange'
import type { LiquidityFee } from '../state/liquidity/amountInputs'
import { actionLeaveAccount } from '../state/liquidity/flowActions'
import { formStyles, styled } from './styles'

interface LiquidityPageProps {
  /** The form. */
  children: ReactNode
  /**
   * Goes to actionLeaveAccount, so it has to be the name that the form in children uses.
   */
  formName: string
  refreshing: boolean
  onRefresh: () => void
  /** Why the form has no coins: nothing was chosen for it, as when a push message opens it, or they aren't loaded. */
  lacks?: 'choice' | 'coins'
  /**
   * An empty text shows no line.
   */
  error: string
  /**
   * Also changes the button, whose seenFirst becomes 'warned' instead of true.
   */
  warning?: ReactNode
  buttonTitle: string
  onPress: () => void
  fee: LiquidityFee
  extra?: ReactNode
  success: { title: string; description: string }
  isSuccessShown: boolean
  onCloseSuccess: () => void
}

/** What the screens that contribute, create a pool and remove a share have in common. */
const LiquidityPage = ({ children, lacks, error, warning, fee, extra, success, ...props }: LiquidityPageProps) => {
  const dispatch = useAppDispatch()
  const [hasTried, setTried] = useState(false)
  // Set while rendering and never taken back. Before the first load refreshing is false too, and
  // without this the notice about missing coins would show before anything was tried. The check of
  // hasTried keeps the render from repeating endlessly.
  if (props.refreshing && !hasTried) setTried(true)
  useOnAccountChange(() => {
    // The old account is left first, so that the refresh fills the state for the new one.
    dispatch(actionLeaveAccount(props.formName))
    props.onRefresh()
  })
  return (
    <>
      <Header title="" />
      <ScrollViewBorder
        paddingBottom
        refreshControl={<RefreshControl refreshing={props.refreshing} onRefresh={props.onRefresh} />}
      >
        {lacks === 'choice' && <Notice text="Please go back and choose a pool first." />}
        {lacks === 'coins' && hasTried && !props.refreshing && (
          <Notice text="The coins of this pool could not be loaded." onRetry={props.onRefresh} />
        )}
        {children}
        {!!error && <Text style={formStyles.warning}>{error}</Text>}
        {warning}
        <ButtonTrade
          seenFirst={warning ? 'warned' : true}
          title={props.buttonTitle}
          btnStyle={styled.button}
          onPress={props.onPress}
        />
        {fee.showFaucet && <FaucetFeeNote feeStr={fee.feeAmountStr} />}
        {extra}
      </ScrollViewBorder>
      <SuccessModal
        visible={props.isSuccessShown}
        title={success.title}
        extraInfo={success.description}
        closeSuccessDialog={props.onCloseSuccess}
      />
    </>
  )
}

export default LiquidityPage
