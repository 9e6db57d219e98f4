import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { device } from '@/platform/device'
import { pickPhoto, type PickedPhoto } from '@/platform/imagePicker'
import { detectFileType } from './detectFileType'

/** A photo as forms keep and upload it. */
export interface PickedFile {
  name: string
  /** MIME type; may be empty. */
  type: string
  /** In bytes. */
  size: number
  uri: string
}

const typeOf = async ({ name = '', type, path }: PickedPhoto): Promise<string> => {
  // On iOS the file's name decides.
  if (device.os === 'ios') return `image/${/\.([^.]+)$/.exec(name)?.[1] ?? 'jpeg'}`
  return type || (path && (await detectFileType(path))?.mime) || ''
}

/** Lets the user pick a photo of at most `maxSize` bytes; gives nothing when they cancel. */
export const pickImage = async (maxSize?: number): Promise<PickedFile | undefined> => {
  const photo = await pickPhoto({ title: 'Select Image' })
  if (!photo) return undefined
  if (!photo.uri) throw new Error('File is not selected')
  const { name = '', size = 0, uri } = photo
  const file = { name, type: await typeOf(photo), size, uri }
  if (maxSize && size > maxSize) throw new CustomError(ErrorCode.document_picker_oversize)
  return file
}
