import { useCallback } from 'react'
import { canOpenUrl, openUrl } from '@/platform/links'
import { showError } from '@/services/toast'

/** The press handler that opens an address outside the app, as a list of one. */
export const useLinking = ({ url }: { url: string }): [open: () => Promise<void>] => [
  useCallback(async () => {
    try {
      if (await canOpenUrl(url)) return await openUrl(url)
    } catch {
      // Told below.
    }
    showError(`Don't know how to open this URL: ${url}`)
  }, [url]),
]
