import { useMemo, useRef } from 'react'
import { useAppDispatch } from '@/utils/store/state'
import { actionApplySlippage } from '../../state/swap/slippageActions'

export interface SlippageEdit {
  begin: () => void
  /** Puts the typed tolerance into the minimum to receive. Does nothing unless an edit is open. */
  end: () => void
}

/** On a phone the swap button takes no focus from the field, so its press must be able to end the edit too. */
export const useSlippageEdit = (): SlippageEdit => {
  const dispatch = useAppDispatch()
  const isOpen = useRef(false)
  return useMemo(
    () => ({
      begin: () => {
        isOpen.current = true
      },
      end: () => {
        if (isOpen.current) dispatch(actionApplySlippage())
        isOpen.current = false
      },
    }),
    [dispatch],
  )
}
