import { useCallback, type ComponentType } from 'react'
import { useAppDispatch } from '@/utils/store/state'
import { actionFetchNews } from '../state/news/newsActions'

export interface WithNewsProps {
  /** Fetches the bulletin; a failure leaves the last one on the screen. */
  handleFetchNews: () => void
}

export const withNews = <Props extends WithNewsProps>(Screen: ComponentType<Props>) => {
  const NewsFetcher = (props: Omit<Props, 'handleFetchNews'>) => {
    const dispatch = useAppDispatch()
    const handleFetchNews = useCallback(() => {
      dispatch(actionFetchNews()).catch(() => undefined)
    }, [dispatch])
    return <Screen {...(props as Props)} handleFetchNews={handleFetchNews} />
  }
  return NewsFetcher
}
