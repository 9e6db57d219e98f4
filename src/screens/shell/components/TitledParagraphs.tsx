/*
 * Draws pairs of title and text in the given order, without a view around them, so the parent lays
 * them out. The caller's styles come last and win over those set here.
 */
import { Fragment } from 'react'
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import Text from '@/components/core/Text'

interface TitledParagraphsProps {
  /**
   * Titles must differ, as each is its fragment's key.
   */
  paragraphs: readonly { title: string; text: string }[]
  titleStyle: StyleProp<TextStyle>
  textStyle: StyleProp<TextStyle>
}

const styles = StyleSheet.create({ title: { marginTop: 24, lineHeight: 28 }, text: { marginTop: 12, lineHeight: 26 } })

/** The text of a help page that always says the same. */
const TitledParagraphs = ({ paragraphs, titleStyle, textStyle }: TitledParagraphsProps) =>
  paragraphs.map(({ title, text }) => (
    <Fragment key={title}>
      <Text style={[styles.title, titleStyle]}>{title}</Text>
      <Text style={[styles.text, textStyle]}>{text}</Text>
    </Fragment>
  ))

export default TitledParagraphs
