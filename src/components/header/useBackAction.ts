import debounce from 'lodash/debounce'
import { useEffect, useMemo, useRef } from 'react'
import { useNavigation } from '@/utils/navigation/useNavigation'

/**
 * The back action of headers: `onGoBack`, or a step back in the navigator. It runs 100 ms after
 * the last press, so that a burst of taps leaves one screen only.
 */
export const useBackAction = (onGoBack?: () => void): (() => void) => {
  const { goBack, isFocused } = useNavigation()
  const action = useRef(goBack)
  useEffect(() => {
    action.current = typeof onGoBack === 'function' ? onGoBack : goBack
  })
  const back = useMemo(() => debounce(() => action.current(), 100), [])
  // A header can go while its screen stays, as that of a loading view does: its press still counts.
  useEffect(() => () => (isFocused() ? back.flush() : back.cancel()), [back, isFocused])
  return back
}
