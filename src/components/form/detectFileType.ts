import { fileSize, readFileStart } from '@/platform/files'

export interface FileType {
  /** The usual ending of the file's name. */
  ext: string
  mime: string
}

/** What pictures and a few other files begin with; the offset is 0 unless given. */
const SIGNATURES: readonly (FileType & { start: string; offset?: number })[] = [
  { ext: 'png', mime: 'image/png', start: '\x89PNG\r\n\x1a\n' },
  { ext: 'jpg', mime: 'image/jpeg', start: '\xff\xd8\xff' },
  { ext: 'gif', mime: 'image/gif', start: 'GIF8' },
  { ext: 'webp', mime: 'image/webp', start: 'WEBP', offset: 8 },
  { ext: 'heic', mime: 'image/heic', start: 'ftypheic', offset: 4 },
  { ext: 'heic', mime: 'image/heic', start: 'ftypheix', offset: 4 },
  { ext: 'heic', mime: 'image/heif', start: 'ftypmif1', offset: 4 },
  { ext: 'avif', mime: 'image/avif', start: 'ftypavif', offset: 4 },
  { ext: 'tif', mime: 'image/tiff', start: 'II*\0' },
  { ext: 'tif', mime: 'image/tiff', start: 'MM\0*' },
  { ext: 'bmp', mime: 'image/bmp', start: 'BM' },
  { ext: 'pdf', mime: 'application/pdf', start: '%PDF-' },
  { ext: 'zip', mime: 'application/zip', start: 'PK\x03\x04' },
]

/** Knows a file by its first bytes; gives nothing for an unknown one. */
export const detectFileType = async (path: string): Promise<FileType | undefined> => {
  const count = Math.min(await fileSize(path), 64)
  const text = atob(await readFileStart(path, count)) // one character a byte
  const known = SIGNATURES.find(({ start, offset = 0 }) => text.startsWith(start, offset))
  if (known) return { ext: known.ext, mime: known.mime }
  return text.startsWith('<html>') || text.endsWith('</html>') ? { ext: 'html', mime: 'text/html' } : undefined
}
