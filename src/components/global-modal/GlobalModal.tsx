import { useEffect, useRef } from 'react'
import { useNavigationPlace } from '@/utils/navigation/navigationPlace'
import { useAppDispatch } from '@/utils/store/state'
import { addModalHost } from './modalHosts'
import { actionToggleModal } from './modalSlice'

/**
 * Stands in each screen that lets the app's modal be shown. Leaving one of them hides the modal. The modal itself is
 * drawn once, by `GlobalModalWindow`: these screens may lie under others, where a phone would draw nothing.
 */
const GlobalModal = () => {
  const dispatch = useAppDispatch()
  const place = useRef(useNavigationPlace()).current

  useEffect(() => {
    const remove = addModalHost({ place })
    return () => {
      remove()
      dispatch(actionToggleModal())
    }
  }, [dispatch, place])

  return null
}

export default GlobalModal
