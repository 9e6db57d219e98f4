/*
 * Shows whether something is folded out, in both the icon and the spoken label. The caller owns
 * `toggle`; `memo` spares a redraw only while the props, `onPress` included, stay identical.
 */
import { memo } from 'react'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import ChevronIcon from '@/components/icons/ChevronIcon'

interface BtnChevronProps extends TouchableOpacityProps {
  size?: number
  /** Points up while true, down otherwise. */
  toggle?: boolean
}

const BtnChevron = ({ size, toggle = false, ...rest }: BtnChevronProps) => (
  <TouchableOpacity accessibilityLabel={toggle ? 'Show less' : 'Show more'} {...rest}>
    <ChevronIcon size={size} toggle={toggle} />
  </TouchableOpacity>
)

export default memo(BtnChevron)
