import { useEffect, useRef } from 'react'
import { defaultAccountSelector, switchAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useAppSelector } from '@/utils/store/state'

/** Runs `work` when the wallet has moved on to another account; not for the one that the screen opened with. */
export const useOnAccountChange = (work: () => unknown): void => {
  const address = useAppSelector(state =>
    switchAccountSelector(state) ? undefined : defaultAccountSelector(state).paymentAddress,
  )
  const last = useRef(address)
  useEffect(() => {
    if (!address || address === last.current) return
    last.current = address
    work()
  })
}
