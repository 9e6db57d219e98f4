/*
 * A settings row whose switch mirrors the stored limit on decimal digits and flips it in the
 * store.
 */
import DecimalDigitIcon from '@/components/icons/DecimalDigitIcon'
import { tellIfUnread } from '@/services/persistSlice'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import SwitchSection from '../components/SwitchSection'
import { actionToggleDecimalDigits, decimalDigitsSelector } from '../state/settingSlice'

const DecimalDigitsSection = () => {
  const dispatch = useAppDispatch()
  // The switch hands over its new value, but the action carries none: the next state comes from
  // the store, not from the control.
  const toggle = () => {
    dispatch(actionToggleDecimalDigits())
    tellIfUnread('setting')
  }
  return (
    <SwitchSection
      icon={<DecimalDigitIcon />}
      label="Decimal Digits"
      description={'Limit main asset\ndisplays to 5 decimal digits'}
      value={useAppSelector(decimalDigitsSelector)}
      onValueChange={toggle}
    />
  )
}

export default DecimalDigitsSection
