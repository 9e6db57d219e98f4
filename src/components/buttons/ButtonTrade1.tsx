/*
 * Gives `ButtonBasic` a grey background and a black title by way of `btnStyle` and `titleStyle`.
 * The caller's styles come later in both lists and win.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import ButtonBasic, { type ButtonBasicProps } from './ButtonBasic'

const styles = StyleSheet.create({
  button: { backgroundColor: COLORS.colorGrey },
  title: { color: COLORS.black },
})

const ButtonTrade1 = ({ btnStyle, titleStyle, ...rest }: ButtonBasicProps) => (
  <ButtonBasic {...rest} btnStyle={[styles.button, btnStyle]} titleStyle={[styles.title, titleStyle]} />
)

export default memo(ButtonTrade1)
