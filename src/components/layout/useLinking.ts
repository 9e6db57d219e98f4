import { useCallback } from 'react'
import { canOpenUrl, openUrl } from '@/platform/links'
import { showError } from '@/services/toast'

/** The press handler that opens an address outside the app, as a list of one. */
export const useLinking = ({ url }: { url: string }): [open: () => Promise<void>] => [
  useCallback(async () => {
    const canOpen = await canOpenUrl(url).catch(() => false)
    if (canOpen) await openUrl(url)
    else showError(`Don't know how to open this URL: ${url}`)
  }, [url]),
]
