import { useRef, useState, type ComponentType } from 'react'
import LoadingModal from '@/components/modals/LoadingModal'
import { restartApp } from '@/platform/restart'
import { sleep } from '@/utils/async/wait'
import { useAppDispatch } from '@/utils/store/state'
import ClearHistoryModal from '../components/ClearHistoryModal'
import { clearLocalData } from './clearLocalData'

export interface RemoveLocalDataProps {
  onPressRemove: () => void
}

const PAUSE_BEFORE_RESTART = 1000

/** Gives a row the question, the clearing and the restart that follows it, whatever came of it. */
export const withRemoveLocalData = <Props extends object>(Row: ComponentType<Props & RemoveLocalDataProps>) => {
  const RemovingRow = (props: Props) => {
    const dispatch = useAppDispatch()
    const [isAsking, setAsking] = useState(false)
    const [isClearing, setClearing] = useState(false)
    // The question can still be tapped while it fades out, and the first restart would cut a second clearing short.
    const hasBegun = useRef(false)

    const clear = async () => {
      setAsking(false)
      if (hasBegun.current) return
      hasBegun.current = true
      setClearing(true)
      await dispatch(clearLocalData())
      await sleep(PAUSE_BEFORE_RESTART)
      setClearing(false)
      restartApp()
    }

    return (
      <>
        <Row {...props} onPressRemove={() => setAsking(true)} />
        <ClearHistoryModal
          visible={isAsking}
          onPressAccept={() => void clear()}
          onPressCancel={() => setAsking(false)}
        />
        <LoadingModal loading={isClearing} />
      </>
    )
  }
  return RemovingRow
}
