/*
 * Joins the node slice's list, rewards and loading flags with one local slot for a storage error,
 * and passes them on as props. Hooks such as `useNodeUser` report into that slot through
 * `setErrorStorage`.
 */
import { useCallback, useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { useAppSelector } from '@/utils/store/state'
import { nodeSelector } from '../state/nodeSelectors'

const useNodeState = () => {
  const {
    listDevice,
    noRewards,
    nodeRewards,
    isFetching,
    isRefreshing,
    isFetched,
    isFailed,
    withdrawTxs,
    withdrawing,
  } = useAppSelector(nodeSelector)
  const [errorStorage, keepError] = useState<Error>()
  /** Only a full store counts. */
  const setErrorStorage = useCallback((error: unknown) => {
    // Callers may pass whatever they caught: without a message the text is "undefined" and gets
    // dropped, while "disk full" is kept. A later error of another kind leaves the kept one in
    // place.
    if (String((error as Error | undefined)?.message).includes('disk')) keepError(error as Error)
  }, [])
  const loadState = { isFetching, isRefreshing, isFetched, isFailed }
  return { listDevice, noRewards, nodeRewards, withdrawTxs, withdrawing, ...loadState, errorStorage, setErrorStorage }
}

export type NodeStateProps = ReturnType<typeof useNodeState>

export const withNodeState = screenWrapper(useNodeState)
