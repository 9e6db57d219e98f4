import DecimalDigitIcon from '@/components/icons/DecimalDigitIcon'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import SwitchSection from '../components/SwitchSection'
import { actionToggleDecimalDigits, decimalDigitsSelector } from '../state/settingSlice'

const DecimalDigitsSection = () => {
  const dispatch = useAppDispatch()
  return (
    <SwitchSection
      icon={<DecimalDigitIcon />}
      label="Decimal Digits"
      description={'Limit main asset\ndisplays to 5 decimal digits'}
      value={useAppSelector(decimalDigitsSelector)}
      onValueChange={() => dispatch(actionToggleDecimalDigits())}
    />
  )
}

export default DecimalDigitsSection
