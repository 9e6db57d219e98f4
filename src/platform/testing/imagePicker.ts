import type { PickedPhoto } from '../imagePicker'

export const photoLibrary = {
  /** What the user picks next; nothing means that they cancel, an error that the picker fails. */
  next: undefined as PickedPhoto | Error | undefined,
  opened: 0,
}

export const pickPhoto: typeof import('../imagePicker').pickPhoto = async () => {
  photoLibrary.opened += 1
  if (photoLibrary.next instanceof Error) throw photoLibrary.next
  return photoLibrary.next
}
