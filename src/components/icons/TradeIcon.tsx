import { memo } from 'react'
import { market, tradeDisc } from './drawings/tabs'
import { TabPicture, type SizedTabIconProps } from './TabPicture'

/** The raised centre of the tab bar: as large by default as the bar needs it. */
const TradeIcon = ({ style, active = true, size = 80 }: SizedTabIconProps) => (
  <TabPicture drawing={active ? tradeDisc : market.inactive} size={size} style={style} />
)

export default memo(TradeIcon)
