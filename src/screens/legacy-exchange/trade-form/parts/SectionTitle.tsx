/*
 * Sets the heading type for the form's sections and leaves the layout and the optional help to
 * `HelpLabel`, so that the titles of slippage and priority look alike.
 */
import { memo } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import type { HelpEntry } from '@/constants/helper'
import { FONT } from '@/theme/font'
import HelpLabel from '../../components/HelpLabel'

interface SectionTitleProps {
  title: string
  style?: StyleProp<ViewStyle>
  helpData?: HelpEntry
}

const styles = StyleSheet.create({ title: { ...FONT.STYLE.bold, fontSize: 20, lineHeight: 24 } })

const SectionTitle = ({ title, style, helpData }: SectionTitleProps) => (
  <HelpLabel label={title} help={helpData} textStyle={styles.title} style={style} />
)

export default memo(SectionTitle)
