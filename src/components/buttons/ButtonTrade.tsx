/*
 * Gives `ButtonBasic` a blue background and a white title, with the caller's styles on top. The
 * disabled grey still wins over the blue, because `ButtonBasic` applies it after `btnStyle`; the
 * white title stays.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import ButtonBasic, { type ButtonBasicProps } from './ButtonBasic'

const styles = StyleSheet.create({
  button: { backgroundColor: COLORS.colorBlue, height: 50 },
  title: {
    color: COLORS.white,
    fontFamily: FONT.NAME.medium,
    fontSize: FONT.SIZE.medium,
    lineHeight: FONT.SIZE.regular + 5,
  },
})

/** The call to action of the exchange. */
const ButtonTrade = ({ btnStyle, titleStyle, ...rest }: ButtonBasicProps) => (
  <ButtonBasic {...rest} btnStyle={[styles.button, btnStyle]} titleStyle={[styles.title, titleStyle]} />
)

export default memo(ButtonTrade)
