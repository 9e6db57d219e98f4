import { createField } from './createField'
import ImagePicker, { type ImagePickerProps } from './ImagePicker'
import type { PickedFile } from './pickImage'

/** A photo of the library. A file that the field's rules refuse isn't shown. */
const ImagePickerField = createField<PickedFile, Omit<ImagePickerProps, 'onPick' | 'file'>>({
  fieldName: 'ImagePickerField',
  render: ({ input, ...props }, meta) => (
    <ImagePicker
      {...props}
      onPick={input.onChange}
      onFocus={input.onFocus}
      onBlur={input.onBlur}
      file={meta?.error ? undefined : input.value}
    />
  ),
})

export default ImagePickerField
