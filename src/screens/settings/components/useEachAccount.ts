import { useEffect, useRef } from 'react'
import { defaultAccountSelector, switchAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useAppSelector } from '@/utils/store/state'

/**
 * Runs `work` once for the default account, and again for each other one, as soon as no switch is under way. It goes
 * by the address: the account's record is a new object after every balance load.
 */
export const useEachAccount = (work: (isAtFirstDisplay: boolean) => void): void => {
  const address = useAppSelector(state => defaultAccountSelector(state).PaymentAddress)
  const isSwitching = useAppSelector(switchAccountSelector)
  const doneFor = useRef<string | undefined>(undefined)
  const isAtFirstDisplay = useRef(true)

  useEffect(() => {
    if (doneFor.current !== address) {
      doneFor.current = isSwitching ? undefined : address
      if (doneFor.current) work(isAtFirstDisplay.current)
    }
    isAtFirstDisplay.current = false
  })
}
