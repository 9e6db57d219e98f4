import { useState, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import BtnChevron from '@/components/buttons/BtnChevron'
import BtnCopy from '@/components/buttons/BtnCopy'
import BtnOpenUrl from '@/components/buttons/BtnOpenUrl'
import { copyWithNote } from '@/components/copy-qr/copyWithNote'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import RichText from '@/components/rich-text/RichText'
import { openForeignLink } from '@/services/foreignLinks'
import { styled } from './detailStyles'

export interface HookProps {
  label?: string
  valueText?: string
  labelStyle?: StyleProp<TextStyle>
  valueTextStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  copyable?: boolean
  openUrl?: boolean
  /** Without it the link button opens `valueText`. */
  handleOpenLink?: () => void
  /** The row isn't drawn. */
  disabled?: boolean
  /** HTML that a chevron unfolds under the row. */
  message?: string
  /** The value takes as many lines as it needs. */
  moreLines?: boolean
  /** Buttons of the caller's own, right after the value. */
  children?: ReactNode
}

const styles = StyleSheet.create({
  row: { ...styled.rowText, ...styled.rowFullText, marginTop: 15 },
  oneLine: { height: 30 },
  fill: { flex: 1 },
})

/** A label and its value: the row that the detail screens of all histories are made of. */
const Hook = (props: HookProps) => {
  const { label = '', valueText = '', message = '', moreLines, handleOpenLink, children } = props
  const [toggleMessage, setToggleMessage] = useState(false)
  if (props.disabled) return null
  const openLink = () => (typeof handleOpenLink === 'function' ? handleOpenLink() : openForeignLink(valueText))
  return (
    <>
      <View style={[styles.row, !moreLines && styles.oneLine, props.style]}>
        <Text3 numberOfLines={1} ellipsizeMode="middle" style={[styled.labelText, props.labelStyle]}>
          {`${label}:`}
        </Text3>
        <View style={styled.extra}>
          <Text
            numberOfLines={moreLines ? undefined : 1}
            ellipsizeMode="middle"
            style={[styled.valueText, !message && !children && styles.fill, props.valueTextStyle]}
          >
            {valueText}
          </Text>
          {children}
          {props.copyable && <BtnCopy style={styled.copyIcon} onPress={() => void copyWithNote(valueText)} />}
          {props.openUrl && <BtnOpenUrl style={styled.linkingIcon} onPress={openLink} />}
          {!!message && (
            <BtnChevron
              size={18}
              hitSlop={12}
              toggle={toggleMessage}
              style={styled.btnChevron}
              onPress={() => setToggleMessage(!toggleMessage)}
            />
          )}
        </View>
      </View>
      {!!message && toggleMessage && <RichText html={message} />}
    </>
  )
}

export default Hook
