/*
 * A settings row that swaps the decimal separator between point and comma. The choice is stored
 * first, and the app restarts once that has succeeded; a failed write shows a toast instead.
 */
import { useState } from 'react'
import SeparatorIcon from '@/components/icons/SeparatorIcon'
import { ExHandler } from '@/errors/ExHandler'
import { restartApp } from '@/platform/restart'
import { separatorSettings } from '@/services/separatorSettings'
import SwitchSection from '../components/SwitchSection'

/** A new separator starts the app anew, so that every amount is written with it. */
const DecimalSeparatorSection = () => {
  // Read once, at the first render, and there is no setter: the switch keeps its old position
  // until the restart.
  const [separator] = useState(separatorSettings.getDecimalSeparator)
  const toggle = () => {
    separatorSettings
      .setDecimalSeparator(separator === '.' ? ',' : '.')
      .then(restartApp, error => new ExHandler(error).showErrorToast())
  }
  return (
    <SwitchSection
      icon={<SeparatorIcon />}
      label="Decimal Separator"
      description={'Use decimal comma\ninstead of point'}
      value={separator === ','}
      onValueChange={toggle}
    />
  )
}

export default DecimalSeparatorSection
