import { memo } from 'react'
import { View } from 'react-native'
import { arrowhead } from './drawings/marks'
import { Picture } from './Picture'

const turns = new Map([
  ['UP', '180deg'],
  ['LEFT', '90deg'],
  ['RIGHT', '-90deg'],
])

/** An arrowhead that points to `position`: "UP", "LEFT", "RIGHT", otherwise down. */
const ArrowFillIcon = ({ position = 'DOWN' }: { position?: string }) => (
  <View style={{ transform: [{ rotate: turns.get(position) ?? '0deg' }] }}>
    <Picture drawing={arrowhead} />
  </View>
)

export default memo(ArrowFillIcon)
