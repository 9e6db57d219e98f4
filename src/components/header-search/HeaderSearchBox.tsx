import { memo } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import LabeledTextInput from '@/components/form/LabeledTextInput'
import { createForm } from '@/components/form/state/createForm'
import Field, { type FieldInput } from '@/components/form/state/Field'
import { bindText } from '@/components/form/textBinding'
import CloseIcon from '@/components/icons/CloseIcon'
import { ScreenWidth } from '@/theme/screenDimensions'
import { searchBoxConfig } from './searchBoxConfig'

interface HeaderSearchBoxProps {
  /** Placeholder of the box that writes to the store. */
  title: string
  /** A plain box: the store is neither read nor written. */
  isNormalSearch?: boolean
  inputStyle?: StyleProp<TextStyle>
  /** Placeholder of the plain box. */
  placeHolder?: string
  onChange?: (text: string) => void
  /** Called when the plain box loses the focus. */
  onSubmit?: () => void
}

const styles = StyleSheet.create({
  form: { flex: 1 },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  clear: { marginLeft: 12 },
  normal: { width: ScreenWidth * 0.62, height: 30 },
})

interface SearchInputProps extends Pick<HeaderSearchBoxProps, 'title' | 'inputStyle'> {
  input: FieldInput<string>
}

const SearchInput = ({ input, title, inputStyle }: SearchInputProps) => (
  <View style={styles.row}>
    <LabeledTextInput {...bindText(input)} autoFocus placeholder={title || ''} style={inputStyle} />
    {!!input.value && (
      <TouchableOpacity style={styles.clear} onPress={() => input.onChange('')} accessibilityLabel="Clear">
        <CloseIcon />
      </TouchableOpacity>
    )}
  </View>
)

const SearchForm = createForm(searchBoxConfig.form)

/** The search box that takes the place of a header's title. Lists follow it through `useSearchBox`. */
const HeaderSearchBox = ({
  title,
  isNormalSearch = false,
  inputStyle,
  placeHolder,
  onChange,
  onSubmit,
}: HeaderSearchBoxProps) =>
  isNormalSearch ? (
    <View style={styles.normal}>
      <LabeledTextInput autoFocus placeholder={placeHolder || ''} onChangeText={onChange} onBlur={() => onSubmit?.()} />
    </View>
  ) : (
    <SearchForm style={styles.form}>
      <Field name={searchBoxConfig.searchBox} component={SearchInput} title={title} inputStyle={inputStyle} />
    </SearchForm>
  )

export default memo(HeaderSearchBox)
