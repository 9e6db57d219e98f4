/*
 * Tab icon that switches between two liquidity drawings; it is inactive unless `active` is passed.
 */
import { memo } from 'react'
import { liquidity } from './drawings/tabs'
import { TabPicture, type TabIconProps } from './TabPicture'

const LiquidityIcon = ({ style, active = false }: TabIconProps) => (
  <TabPicture drawing={active ? liquidity.active : liquidity.inactive} style={style} />
)

export default memo(LiquidityIcon)
