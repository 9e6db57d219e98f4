import { useEffect, useState } from 'react'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { getShadeTokenList } from '../state/tokenActions'
import { shadeTokens } from '../state/tokenSelectors'

/** Asks for the coins if the screen opens without any, and is true until that load has ended. */
export const useAwaitsCoins = (): boolean => {
  const dispatch = useAppDispatch()
  const [isAwaited, setAwaited] = useState(useAppSelector(state => !shadeTokens(state).length))
  useEffect(() => {
    if (isAwaited) inBackground(dispatch(getShadeTokenList()).finally(() => setAwaited(false)))
  }, [dispatch, isAwaited])
  return isAwaited
}
