/*
 * Joins the picker's view to the photo library: a tap waits in a debounce, then pickImage runs and
 * its file goes to the caller's onPick, while a failure becomes a toast. The debounced function is
 * made once, so it reads onPick and the size limit from a ref that is refreshed after every draw.
 */
import debounce from 'lodash/debounce'
import { useEffect, useMemo, useRef } from 'react'
import { ExHandler } from '@/errors/ExHandler'
import ImagePickerView, { type ImagePickerViewProps } from './ImagePickerView'
import { pickImage, type PickedFile } from './pickImage'

export interface ImagePickerProps extends Omit<ImagePickerViewProps, 'onPick'> {
  onPick: (file: PickedFile) => void
  /** In bytes; no limit when absent or 0. */
  maxSize?: number
}

/** Picks a photo of the library. */
const ImagePicker = ({ onPick, maxSize, ...rest }: ImagePickerProps) => {
  const latest = useRef({ onPick, maxSize })
  useEffect(() => {
    latest.current = { onPick, maxSize }
  })

  // Quick repeated taps open the library once.
  const pick = useMemo(
    () =>
      debounce(async () => {
        try {
          const file = await pickImage(latest.current.maxSize)
          // Cancelling gives undefined, and the caller isn't told.
          if (file) latest.current.onPick(file)
        } catch (error) {
          new ExHandler(error, 'Sorry, we can not use this file.').showErrorToast()
        }
      }, 300),
    [],
  )
  // A tap still waiting out its 300 ms must not open the library once the picker is gone.
  useEffect(() => () => pick.cancel(), [pick])

  return <ImagePickerView {...rest} onPick={() => void pick()} />
}

export default ImagePicker
