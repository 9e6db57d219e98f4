import { useState } from 'react'
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Text9 from '@/components/core/Text9'
import View3 from '@/components/core/View3'
import { FONT } from '@/theme/font'
import { clipboard } from './clipboard'

interface CopiableTextDefaultProps {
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
const CopiableTextDefault = ({ data, textStyle, btnStyle }: CopiableTextDefaultProps) => {
  const [copied, setCopied] = useState(false)
  const copy = async () => {
    // The button itself tells of the success.
    if (await clipboard.set(data, { copiedMessage: '' })) setCopied(true)
  }
  return (
    <View3 style={styles.box}>
      <Text9 numberOfLines={1} ellipsizeMode="middle" style={[styles.text, textStyle]}>
        {data}
      </Text9>
      <ButtonBasic
        title={copied ? 'Copied' : 'Copy'}
        btnStyle={[styles.button, btnStyle]}
        titleStyle={{ fontSize: FONT.SIZE.regular }}
        onPress={copy}
      />
    </View3>
  )
}

export default CopiableTextDefault
