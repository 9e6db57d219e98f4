/*
 * Keeps the on/off state itself and reports each change to the caller, while the picture and the
 * spoken state follow it.
 */
import { useState } from 'react'
import Image from '@/components/core/Image'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'

/**
 * The usual `onPress` is left out because this one receives the new state, not the press event.
 */
interface BtnFastProps extends Omit<TouchableOpacityProps, 'onPress'> {
  onPress: (isFast: boolean) => void
  /** Whether it starts on; later changes don't reach the button. */
  defaultValue?: boolean
}

const on = require('@/assets/images/icons/fast_2x.png')
const off = require('@/assets/images/icons/fast.png')

/** Switches between the usual and the faster fee. */
const BtnFast = ({ onPress, defaultValue = false, ...rest }: BtnFastProps) => {
  const [isFast, setFast] = useState(defaultValue)
  // State and caller get the same value: from off, both receive true.
  const toggle = () => {
    setFast(!isFast)
    onPress?.(!isFast)
  }
  return (
    <TouchableOpacity
      accessibilityLabel="Fast"
      accessibilityRole="switch"
      aria-checked={isFast}
      {...rest}
      onPress={toggle}
    >
      <Image source={isFast ? on : off} style={{ width: 24, height: 18 }} />
    </TouchableOpacity>
  )
}

export default BtnFast
