/*
 * Picks the active or inactive `apps` drawing, inactive and 24 wide by default; memoised, so equal
 * props skip a render.
 */
import { memo } from 'react'
import { apps } from './drawings/tabs'
import { TabPicture, type SizedTabIconProps } from './TabPicture'

const PrivacyAppsIcon = ({ style, active = false, size = 24 }: SizedTabIconProps) => (
  <TabPicture drawing={active ? apps.active : apps.inactive} size={size} style={style} />
)

export default memo(PrivacyAppsIcon)
