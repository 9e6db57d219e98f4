import { launchImageLibraryAsync } from 'expo-image-picker'

export interface PickedPhoto {
  uri: string
  /** What the system tells of the file; any of it may be missing. */
  name?: string
  type?: string
  size?: number
  /** Address for reading the file's bytes. */
  path?: string
}

/** Lets the user pick one photo of the library; gives nothing when they cancel. */
export const pickPhoto = async (_options: { title: string }): Promise<PickedPhoto | undefined> => {
  const result = await launchImageLibraryAsync({ mediaTypes: ['images'], quality: 1 })
  const photo = result.assets?.[0]
  if (result.canceled || !photo) return undefined
  return {
    uri: photo.uri,
    name: photo.fileName ?? undefined,
    type: photo.mimeType ?? undefined,
    size: photo.fileSize ?? undefined,
    path: photo.uri,
  }
}
