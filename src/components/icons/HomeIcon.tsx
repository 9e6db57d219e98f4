/*
 * Tab icon that switches between two home drawings; it is inactive unless `active` is passed.
 */
import { memo } from 'react'
import { home } from './drawings/tabs'
import { TabPicture, type TabIconProps } from './TabPicture'

const HomeIcon = ({ style, active = false }: TabIconProps) => (
  <TabPicture drawing={active ? home.active : home.inactive} style={style} />
)

export default memo(HomeIcon)
