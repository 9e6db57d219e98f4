/*
 * Tab icon that switches between two assets drawings; it is inactive unless `active` is passed.
 */
import { memo } from 'react'
import { assets } from './drawings/tabs'
import { TabPicture, type TabIconProps } from './TabPicture'

const AssetsIcon = ({ style, active = false }: TabIconProps) => (
  <TabPicture drawing={active ? assets.active : assets.inactive} style={style} />
)

export default memo(AssetsIcon)
