/*
 * A button, labelled "History" for screen readers, that shows the calendar clock and hands the
 * press event to `onPress`.
 */
import { memo } from 'react'
import type { GestureResponderEvent, StyleProp, ViewStyle } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { calendarClock } from './drawings/buttons'
import { Picture } from './Picture'

interface CalendarClockIconProps {
  onPress: (event: GestureResponderEvent) => void
  btnStyle?: StyleProp<ViewStyle>
}

/**
 * Takes no props, so a re-render of the button leaves the drawing alone.
 */
const CalendarClock = memo(() => <Picture drawing={calendarClock} />)
CalendarClock.displayName = 'CalendarClock'

/**
 * `btnStyle` comes last and may replace the height of 38.
 */
const CalendarClockIcon = ({ onPress, btnStyle }: CalendarClockIconProps) => (
  <TouchableOpacity accessibilityLabel="History" style={[{ height: 38 }, btnStyle]} onPress={onPress}>
    <CalendarClock />
  </TouchableOpacity>
)

export default CalendarClockIcon
