/*
 * Tab icon with a settable size; unlike the home and assets icons, it is active by default.
 */
import { memo } from 'react'
import { market } from './drawings/tabs'
import { TabPicture, type SizedTabIconProps } from './TabPicture'

const MarketIcon = ({ style, active = true, size = 24 }: SizedTabIconProps) => (
  <TabPicture drawing={active ? market.active : market.inactive} size={size} style={style} />
)

export default memo(MarketIcon)
