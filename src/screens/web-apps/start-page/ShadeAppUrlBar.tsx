/*
 * An address field that holds its own text and reports it through `onGo` when submitted. Focus
 * fills in a protocol, typing passes through `onChangeUrl`, and submitting checks the text first.
 * A parent can read or replace the text through the ref.
 */
import { isValidElement, useImperativeHandle, useState, type ReactNode, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { Glyph } from '@/components/icons/Glyph'
import TextInput from '@/components/inputs/TextInput'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { ExHandler } from '@/errors/ExHandler'
import { COLORS } from '@/theme/colors'

interface ShadeAppUrlBarProps {
  /**
   * `setUrl` is the bare state setter: a text set this way skips the clean-up that typed text
   * gets, and opens nothing.
   */
  ref?: Ref<{ setUrl: (url: string) => void; getUrl: () => string }>
  onGo?: (target: { url: string }) => void
  /** Stands right of the field. */
  append?: ReactNode
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingRight: 16 },
  field: { flex: 1 },
  box: { height: 40, gap: 8 },
})

/** Only catches slips: the view itself refuses whatever is no web address. */
const urlValidator = (url: string) => {
  if (!/https?:\/\/./.test(url)) throw new CustomError(ErrorCode.shadeaaps_invalid_daap_url)
}

const ShadeAppUrlBar = ({ ref, onGo, append }: ShadeAppUrlBarProps) => {
  const [url, setUrl] = useState('')
  // `getUrl` closes over the text of one render. Without `url` in the list it would go on
  // returning the first, empty one.
  useImperativeHandle(ref, () => ({ setUrl, getUrl: () => url }), [url])

  const handleAddProtocol = () => setUrl(text => text || 'http://')

  // A pasted address brings a protocol of its own.
  const onChangeUrl = (text: string) => setUrl(text.replace(/^http:\/\/(?=https?:\/\/)/, ''))

  // `onGo` runs inside the `try` too, so an error it throws at once ends in the same toast as a
  // bad address.
  const onSubmit = () => {
    try {
      urlValidator(url)
      onGo?.({ url })
    } catch (error) {
      new ExHandler(error, 'Sorry, we can not open this ShadeApp.').showErrorToast()
    }
  }

  return (
    <View style={styles.bar}>
      <TextInput
        noMarginTop
        style={styles.field}
        containerStyle={styles.box}
        placeholder="Search or enter website URL"
        autoCapitalize="none"
        returnKeyType="go"
        appendView={<Glyph name="search" size={20} color={COLORS.lightGrey16} />}
        value={url}
        onChangeText={onChangeUrl}
        onFocus={handleAddProtocol}
        onSubmitEditing={onSubmit}
      />
      {isValidElement(append) && append}
    </View>
  )
}

export default ShadeAppUrlBar
