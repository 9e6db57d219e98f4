/*
 * Picks the active or inactive `shield` drawing, inactive by default, and draws it `size` wide and
 * high.
 */
import { memo } from 'react'
import { shield } from './drawings/tabs'
import { TabPicture, type SizedTabIconProps } from './TabPicture'

const ShieldIcon = ({ style, active = false, size = 24 }: SizedTabIconProps) => (
  <TabPicture drawing={active ? shield.active : shield.inactive} size={size} style={style} />
)

export default memo(ShieldIcon)
