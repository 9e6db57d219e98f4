/*
 * Draws the picker as one touchable block: label, hint, the picture or a grey circle, and an
 * arrow. It keeps no state of its own: a press goes out through onPick and onFocus, and the
 * picture follows from the file that comes back in.
 */
import { StyleSheet, View } from 'react-native'
import Image from '@/components/core/Image'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import type { PickedFile } from './pickImage'

export interface ImagePickerViewProps {
  onPick: () => void
  onFocus?: () => void
  onBlur?: () => void
  file?: PickedFile
  text?: string
  /** Shown while there is no file. */
  defaultImageUri?: string
  label?: string
}

const styles = StyleSheet.create({
  text: { ...FONT.TEXT.formInput, marginTop: 8 },
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 12 },
  image: { width: 60, height: 60 },
  noImage: { width: 50, height: 50, borderRadius: 25, backgroundColor: COLORS.lightGrey1 },
  choose: { ...FONT.STYLE.bold, flex: 1, marginLeft: 16 },
})

const ImagePickerView = ({ onPick, onFocus, file, text, defaultImageUri, label }: ImagePickerViewProps) => {
  // An empty uri counts as no file too, so it falls back to the default image; with neither, the
  // grey circle is drawn.
  const uri = file?.uri || defaultImageUri
  const press = () => {
    onPick()
    // A press stands in for focus here. In a form it marks the field as visited, and from then on
    // its error or warning may show.
    onFocus?.()
  }
  return (
    <TouchableOpacity onPress={press} accessibilityHint="Opens your photos">
      <Text style={FONT.TEXT.formLabel}>{label || 'Icon'}</Text>
      <Text4 style={styles.text}>{text || 'Upload your image'}</Text4>
      <View style={styles.row}>
        {uri ? <Image source={{ uri }} style={styles.image} resizeMode="contain" /> : <View style={styles.noImage} />}
        <Text style={styles.choose}>Choose file</Text>
        <ArrowRightGreyIcon />
      </View>
    </TouchableOpacity>
  )
}

export default ImagePickerView
