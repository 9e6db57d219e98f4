import { Directory, File, Paths } from 'expo-file-system'

export interface TextFile {
  name: string
  uri: string
}

/**
 * Only the app can read what lies here. The texts may hold keys, and the system backs up the documents but not the
 * cache; and Android lets other apps read a file that the user shares with them only from there.
 */
const textDirectory = (): Directory => {
  const directory = new Directory(Paths.cache, 'texts')
  if (!directory.exists) directory.create()
  return directory
}

/** Writes a UTF-8 text file, replacing one of the same name, and gives its address. */
export const writeTextFile = async (name: string, text: string): Promise<string> => {
  const file = new File(textDirectory(), name)
  file.create({ overwrite: true })
  file.write(text)
  return file.uri
}

/** The text files written so far, and what lies in the documents, where earlier versions wrote them. */
export const listTextFiles = async (): Promise<TextFile[]> =>
  [textDirectory(), Paths.document]
    .flatMap(directory => directory.list())
    .filter(entry => entry instanceof File)
    .map(({ name, uri }) => ({ name, uri }))

export const deleteFile = async (uri: string): Promise<void> => {
  const file = new File(uri)
  if (file.exists) file.delete()
}

/** Size in bytes. */
export const fileSize = async (uri: string): Promise<number> => {
  const file = new File(uri)
  if (!file.exists) throw new Error('The file is not there')
  return file.size
}

/** The first `count` bytes of a file, or all of a shorter one, as Base64. */
export const readFileStart = async (uri: string, count: number): Promise<string> => {
  const handle = new File(uri).open()
  try {
    const bytes = handle.readBytes(Math.min(count, handle.size ?? count))
    return btoa(String.fromCharCode(...bytes))
  } finally {
    handle.close()
  }
}

/** A file as one part of a multipart request: `form.append('File', await formFile(picked))`. */
export const formFile = async (file: { uri: string; name: string; type: string }): Promise<Blob> =>
  // The phone's form data reads the file at this address while it sends.
  ({ uri: file.uri, name: file.name, type: file.type }) as unknown as Blob
