import { useRef, useState } from 'react'
import { ExHandler } from '@/errors/ExHandler'

type Kind = 'refresh' | 'more'

/** Loads a history's pages one at a time: what is asked for meanwhile is dropped. A failure is a toast. */
export const usePageLoads = (loadPage: (isRefresh: boolean) => Promise<unknown>, failureText?: string) => {
  const isBusy = useRef(false)
  const [running, setRunning] = useState<Kind>()

  const load = async (kind: Kind) => {
    if (isBusy.current) return
    isBusy.current = true
    setRunning(kind)
    try {
      await loadPage(kind === 'refresh')
    } catch (error) {
      new ExHandler(error, failureText).showErrorToast()
    } finally {
      isBusy.current = false
      setRunning(undefined)
    }
  }

  return {
    refreshing: running === 'refresh',
    isLoadMore: running === 'more',
    onRefresh: () => void load('refresh'),
    onLoadMore: () => void load('more'),
  }
}
