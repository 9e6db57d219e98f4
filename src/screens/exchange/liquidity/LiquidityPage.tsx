import type { ReactNode } from 'react'
import ButtonTrade from '@/components/buttons/ButtonTrade'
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
  formName: string
  refreshing: boolean
  onRefresh: () => void
  error: string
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
const LiquidityPage = ({ children, error, warning, fee, extra, success, ...props }: LiquidityPageProps) => {
  const dispatch = useAppDispatch()
  useOnAccountChange(() => {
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
        {children}
        {!!error && <Text style={formStyles.warning}>{error}</Text>}
        {warning}
        <ButtonTrade title={props.buttonTitle} btnStyle={styled.button} onPress={props.onPress} />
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
