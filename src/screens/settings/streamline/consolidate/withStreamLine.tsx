/*
 * Guards the consolidation screen: it is rendered only if the selected coin was counted
 * beforehand, and otherwise the user is led back to the coin list. It also hands the screen its
 * callbacks for clearing and recounting, and resets the pending outcome when the screen goes away.
 */
import { useEffect, useRef, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { routeNames } from '@/constants/routeNames'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { selectedEntrySelector } from '../state/streamlineSelectors'
import { actionClearStreamLine, actionTogglePending } from '../state/streamlineSlice'

/**
 * Adds this route to the shared parameter types. The callback is optional because the screen can
 * also be opened from outside the coin list.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Streamline: { handleFetchData?: () => void }
  }
}

export interface StreamLineProps {
  onClearData: () => void
  handleFetchData?: () => void
}

export const withStreamLine = (Screen: ComponentType<StreamLineProps>) => {
  const StreamLine = () => {
    const dispatch = useAppDispatch()
    const { backTo } = useNavigation()
    const handleFetchData = useParam('Streamline', 'handleFetchData')
    // The answer of the first render is kept on purpose. onClearData empties the counts while the
    // screen is still open; a live value would then turn false, remove the screen and navigate a
    // second time.
    const isCounted = useRef(Boolean(useAppSelector(selectedEntrySelector))).current

    useEffect(() => {
      // Opened by a push message: without counts it would claim that all is done.
      if (!isCounted) backTo(routeNames.SelectTokenStreamline)
    }, [backTo, isCounted])
    // The cleanup runs at unmount, so the outcome doesn't greet the next coin. A consolidation
    // that ends later is handled in useStreamLine.
    useEffect(() => () => void dispatch(actionTogglePending(false)), [dispatch])

    return (
      isCounted && (
        <HocWrapper>
          <Screen
            onClearData={() => dispatch(actionClearStreamLine())}
            handleFetchData={typeof handleFetchData === 'function' ? handleFetchData : undefined}
          />
        </HocWrapper>
      )
    )
  }
  return StreamLine
}
