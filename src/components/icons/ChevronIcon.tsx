/*
 * Points up while `toggle` is set and down otherwise; a `size` of zero or undefined becomes 16.
 */
import { memo } from 'react'
import { COLORS } from '@/theme/colors'
import { Glyph } from './Glyph'

interface ChevronIconProps {
  toggle?: boolean
  size?: number
}

const ChevronIcon = ({ toggle, size }: ChevronIconProps) => (
  <Glyph name={toggle ? 'chevron-thin-up' : 'chevron-thin-down'} size={size || 16} color={COLORS.colorGreyBold} />
)

export default memo(ChevronIcon)
