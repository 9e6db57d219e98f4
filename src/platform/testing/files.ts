/**
 * Plays the file system in one map from address to bytes. Written files get an address under
 * `folder` and only such addresses are listed, while files that a test adds elsewhere can still be
 * read, measured and deleted.
 */
type Files = typeof import('../files')

const folder = 'file:///documents/'

/** Files by address; tests add picked ones themselves. */
export const memoryFiles = new Map<string, Uint8Array>()

const bytesOf = (uri: string): Uint8Array => {
  const bytes = memoryFiles.get(uri)
  // Makes `fileSize` and `readFileStart` reject for an unknown address; `deleteFile` passes over
  // one silently.
  if (!bytes) throw new Error('The file is not there')
  return bytes
}

export const writeTextFile: Files['writeTextFile'] = async (name, text) => {
  memoryFiles.set(folder + name, new TextEncoder().encode(text))
  return folder + name
}

export const listTextFiles: Files['listTextFiles'] = async () =>
  [...memoryFiles.keys()].filter(uri => uri.startsWith(folder)).map(uri => ({ uri, name: uri.slice(folder.length) }))

export const deleteFile: Files['deleteFile'] = async uri => {
  memoryFiles.delete(uri)
}

export const fileSize: Files['fileSize'] = async uri => bytesOf(uri).length

export const readFileStart: Files['readFileStart'] = async (uri, count) =>
  Buffer.from(bytesOf(uri).subarray(0, count)).toString('base64')

export const formFile: Files['formFile'] = async file => file as unknown as Blob
