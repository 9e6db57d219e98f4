/*
 * Draws a title on a coloured bar, with a spinner after it while `loading`. The caller's props are
 * spread between the fixed ones, so their place decides which of them can be overridden.
 */
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

interface BtnDefaultProps extends TouchableOpacityProps {
  title?: string
  titleStyle?: StyleProp<TextStyle>
  /**
   * Comes after the disabled grey, so a background given here also shows while disabled.
   */
  btnStyle?: StyleProp<ViewStyle>
  /**
   * Adds the spinner only; presses still arrive unless `disabled` is set as well.
   */
  loading?: boolean
}

/**
 * `flexShrink` on the title lets a long text give way to the spinner and be cut in the middle.
 */
const styles = StyleSheet.create({
  button: {
    width: '100%',
    height: 60,
    paddingHorizontal: 5,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: '#25CDD6',
    borderRadius: 4,
  },
  disabled: { backgroundColor: COLORS.lightGrey5 },
  title: { color: '#fff', fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular + 2, flexShrink: 1 },
  spinner: { marginLeft: 15 },
})

/** The older full-width button. */
const BtnDefault = ({
  title = '',
  titleStyle,
  btnStyle,
  disabled = false,
  loading = false,
  ...rest
}: BtnDefaultProps) => (
  <TouchableOpacity
    style={[styles.button, disabled && styles.disabled, btnStyle]}
    disabled={disabled}
    {...rest}
    activeOpacity={0.9}
  >
    <Text style={[styles.title, titleStyle]} numberOfLines={1} ellipsizeMode="middle">
      {title}
    </Text>
    {loading && <ActivityIndicator size="small" color="white" style={styles.spinner} />}
  </TouchableOpacity>
)

export default BtnDefault
