/*
 * A settings row whose switch hides the wallet balance, with its state kept in the settings slice.
 */
import CurrencyIcon from '@/components/icons/CurrencyIcon'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import SwitchSection from '../components/SwitchSection'
import { actionUpdateShowWalletBalance, hideWalletBalanceSelector } from '../state/settingSlice'

const HideBalanceSection = () => {
  // The action has "show" in its name while the selector has "hide"; the switch follows the
  // selector, so on means hidden.
  const dispatch = useAppDispatch()
  return (
    <SwitchSection
      icon={<CurrencyIcon />}
      label="Hide my balance"
      value={useAppSelector(hideWalletBalanceSelector)}
      onValueChange={() => dispatch(actionUpdateShowWalletBalance())}
    />
  )
}

export default HideBalanceSection
