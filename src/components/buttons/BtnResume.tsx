/*
 * Draws a text button whose wording follows `resuming`. The flag changes the words alone: a caller
 * that wants no second press meanwhile has to pass `disabled` too. With unchanged props `memo`
 * skips the redraw.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

interface BtnResumeProps extends TouchableOpacityProps {
  resuming?: boolean
}

const styles = StyleSheet.create({ text: { fontFamily: FONT.NAME.medium, fontSize: 15, color: COLORS.black } })

const BtnResume = ({ resuming, ...rest }: BtnResumeProps) => (
  <TouchableOpacity {...rest}>
    <Text style={styles.text}>{resuming ? 'Resume...' : 'Resume'}</Text>
  </TouchableOpacity>
)

export default memo(BtnResume)
