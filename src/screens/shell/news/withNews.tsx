import { useCallback, useState, type ComponentType } from 'react'
import { useAppDispatch } from '@/utils/store/state'
import { actionFetchNews } from '../state/news/newsActions'

export interface WithNewsProps {
  /** Fetches the bulletin; a failure leaves the last one on the screen. */
  handleFetchNews: () => void
  /** The last fetch from this screen failed. */
  hasFailed: boolean
}

export const withNews = <Props extends WithNewsProps>(Screen: ComponentType<Props>) => {
  const NewsFetcher = (props: Omit<Props, keyof WithNewsProps>) => {
    const dispatch = useAppDispatch()
    const [hasFailed, setFailed] = useState(false)
    const handleFetchNews = useCallback(() => {
      setFailed(false)
      dispatch(actionFetchNews()).catch(() => setFailed(true))
    }, [dispatch])
    return <Screen {...(props as Props)} handleFetchNews={handleFetchNews} hasFailed={hasFailed} />
  }
  return NewsFetcher
}
