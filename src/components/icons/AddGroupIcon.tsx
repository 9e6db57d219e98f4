import { memo } from 'react'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { addGroup } from './drawings/buttons'
import { Picture } from './Picture'

interface AddGroupIconProps {
  onPress: () => void
  color?: string
  size?: number
}

/** The view box grows with the surface, so the drawing keeps its 24 points whatever the size. */
const AddGroupIcon = ({ onPress, color = '#1A73E8', size = 24 }: AddGroupIconProps) => (
  <TouchableOpacity onPress={() => typeof onPress === 'function' && onPress()}>
    <Picture drawing={addGroup} paint={color} width={size} height={size} viewBox={`0 0 ${size} ${size}`} />
  </TouchableOpacity>
)

export default memo(AddGroupIcon)
