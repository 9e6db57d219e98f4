import { memo } from 'react'
import { TouchableOpacity, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native'
import { calendarClock } from './drawings/buttons'
import { Picture } from './Picture'

interface CalendarClockIconProps {
  onPress: (event: GestureResponderEvent) => void
  btnStyle?: StyleProp<ViewStyle>
}

const CalendarClock = memo(() => <Picture drawing={calendarClock} />)
CalendarClock.displayName = 'CalendarClock'

const CalendarClockIcon = ({ onPress, btnStyle }: CalendarClockIconProps) => (
  <TouchableOpacity style={[{ height: 38 }, btnStyle]} onPress={onPress}>
    <CalendarClock />
  </TouchableOpacity>
)

export default CalendarClockIcon
