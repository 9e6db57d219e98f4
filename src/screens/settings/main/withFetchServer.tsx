/*
 * Wraps a screen so that the servers are fetched into the settings slice while it is shown; the
 * screen draws at once and picks the result up from the store.
 */
import { useEffect, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionFetchServers } from '../state/settingActions'
import { settingSelector } from '../state/settingSlice'

/** Reads the selected network when the screen first shows. */
export const withFetchServer = <Props extends object>(Screen: ComponentType<Props>) => {
  const ServerScreen = (props: Props) => {
    const dispatch = useAppDispatch()
    const { defaultServerId } = useAppSelector(settingSelector)
    // Runs on mount and again when defaultServerId changes, so the slice doesn't keep the details
    // of the previous server.
    useEffect(() => {
      void dispatch(actionFetchServers())
    }, [dispatch, defaultServerId])
    return (
      <HocWrapper>
        <Screen {...props} />
      </HocWrapper>
    )
  }
  return ServerScreen
}
