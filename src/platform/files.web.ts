type Files = typeof import('./files')

// A browser has no folder for the app: a text file lives in memory until the page is closed, and
// reaches the user as a download.
const written = new Map<string, File>()

/** The file behind an address of ours or of a picked photo. */
export const fileOf = async (uri: string, name = 'file'): Promise<File> => {
  const own = written.get(uri)
  if (own) return own
  const blob = await (await fetch(uri)).blob()
  return new File([blob], name, { type: blob.type })
}

export const downloadFile = (file: File): void => {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

export const deleteFile: Files['deleteFile'] = async uri => {
  written.delete(uri)
  URL.revokeObjectURL(uri)
}

export const writeTextFile: Files['writeTextFile'] = async (name, text) => {
  for (const [uri, file] of written) if (file.name === name) await deleteFile(uri)
  const file = new File([text], name, { type: name.endsWith('.csv') ? 'text/csv' : 'text/plain' })
  const uri = URL.createObjectURL(file)
  written.set(uri, file)
  return uri
}

export const listTextFiles: Files['listTextFiles'] = async () =>
  [...written].map(([uri, file]) => ({ uri, name: file.name }))

export const fileSize: Files['fileSize'] = async uri => (await fileOf(uri)).size

export const readFileStart: Files['readFileStart'] = async (uri, count) => {
  const bytes = new Uint8Array(await (await fileOf(uri)).slice(0, count).arrayBuffer())
  return btoa(String.fromCharCode(...bytes))
}

export const formFile: Files['formFile'] = async ({ uri, name, type }) => {
  const blob = await (await fetch(uri)).blob()
  return new File([blob], name, { type })
}
