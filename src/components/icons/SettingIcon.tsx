import { memo } from 'react'
import type { SvgProps } from 'react-native-svg'
import { gear } from './drawings/buttons'
import { gears } from './drawings/menu'
import { IconButton, type IconButtonProps } from './IconButton'
import { Picture } from './Picture'

const SettingIcon = (props: IconButtonProps) => <IconButton drawing={gear} {...props} />

export default memo(SettingIcon)

/** The two gears of the menu's Settings entry: a plain picture, no button. */
export const VectorSettingColor = (props: SvgProps) => <Picture drawing={gears} {...props} />
