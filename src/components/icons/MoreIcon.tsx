/*
 * Tab icon that switches between two "more" drawings; it is inactive unless `active` is passed.
 */
import { memo } from 'react'
import { more } from './drawings/tabs'
import { TabPicture, type TabIconProps } from './TabPicture'

const MoreIcon = ({ style, active = false }: TabIconProps) => (
  <TabPicture drawing={active ? more.active : more.inactive} style={style} />
)

export default memo(MoreIcon)
