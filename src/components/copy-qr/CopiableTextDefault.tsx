import { useState } from 'react'
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import ButtonBasic, { type ButtonBasicProps } from '@/components/buttons/ButtonBasic'
import Text9 from '@/components/core/Text9'
import View3 from '@/components/core/View3'
import { copyText } from '@/platform/clipboard'
import { FONT } from '@/theme/font'
import { inBackground } from '@/utils/async/inBackground'

interface CopiableTextDefaultProps extends Pick<ButtonBasicProps, 'seenFirst'> {
  data: string
  textStyle?: StyleProp<TextStyle>
  btnStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', borderRadius: 8, padding: 8 },
  text: { flex: 1, fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular, marginHorizontal: 8 },
  button: { height: 40, maxWidth: 100, paddingHorizontal: 16 },
})

/**
 * One line of text with a button that copies it and reads "Copied" from then on. Where the text can change on a
 * mounted screen, give this the text as its `key`, so that the button starts anew.
 */
const CopiableTextDefault = ({ data, textStyle, btnStyle, seenFirst }: CopiableTextDefaultProps) => {
  const [copied, setCopied] = useState(false)
  // The button alone tells the outcome: after a refusal it still reads "Copy".
  const copy = () =>
    copyText(data).then(
      () => setCopied(true),
      () => undefined,
    )
  return (
    <View3 style={styles.box}>
      <Text9 numberOfLines={1} ellipsizeMode="middle" style={[styles.text, textStyle]}>
        {data}
      </Text9>
      <ButtonBasic
        seenFirst={seenFirst}
        title={copied ? 'Copied' : 'Copy'}
        btnStyle={[styles.button, btnStyle]}
        titleStyle={{ fontSize: FONT.SIZE.regular }}
        onPress={() => inBackground(copy())}
      />
    </View3>
  )
}

export default CopiableTextDefault
