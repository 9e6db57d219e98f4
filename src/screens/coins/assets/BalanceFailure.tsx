import { useDeferredValue, useEffect } from 'react'
import Text from '@/components/core/Text'
import { showError } from '@/services/toast'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { hasBalanceFailureSelector } from '../state/balanceReads'
import { styledBalance } from './assetsStyles'

/** Says that balances couldn't be read: one toast for all coins, and a line that stays until they are. */
const BalanceFailure = () => {
  // Shows together with the total and the rows, which are drawn in slices.
  const hasFailed = useDeferredValue(useAppSelector(hasBalanceFailureSelector))
  const { isFocused } = useNavigation()

  useEffect(() => {
    if (hasFailed && isFocused()) showError('Your balances could not be loaded. Please check your connection.')
  }, [hasFailed, isFocused])

  return hasFailed && <Text style={styledBalance.failure}>Not up to date. Pull down your coin list to try again.</Text>
}

export default BalanceFailure
