import { downloadFile, fileOf } from './files.web'

type Share = typeof import('./share')

const isCancelled = (error: unknown) => error instanceof DOMException && error.name === 'AbortError'

const offer = async (data: ShareData): Promise<'shared' | 'dismissed'> => {
  try {
    await navigator.share(data)
    return 'shared'
  } catch (error) {
    if (isCancelled(error)) return 'dismissed'
    throw error
  }
}

/** The browser's own share sheet where it takes files, else a download, of whose end a page never hears. */
export const shareFile: Share['shareFile'] = async ({ message, uri, title }) => {
  const file = await fileOf(uri)
  const data = { files: [file], title, text: message }
  if (navigator.canShare?.(data)) return offer(data)
  downloadFile(file)
  return 'unknown'
}
