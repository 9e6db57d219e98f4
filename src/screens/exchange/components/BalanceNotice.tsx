import Notice from '@/components/common/Notice'
import { balanceRead } from '@/screens/coins/state/balanceReads'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { useAppSelector } from '@/utils/store/state'
import { DETAILS_FAILED } from './UnreadNotice'

export const BALANCES_FAILED = 'Your balances could not be loaded. Pull down to try again.'

/** Says why the balance of one of these coins reads "—". The screen's pull must load them, and the lists of coins. */
const BalanceNotice = ({ tokenIds }: { tokenIds: readonly (string | undefined)[] }) => {
  const text = useAppSelector(state => {
    const missing = tokenIds.filter(id => balanceRead(state, id) === 'failed')
    const isUnread = missing.some(id => getPrivacyDataByTokenID(state)(id).isUnread)
    return isUnread ? DETAILS_FAILED : missing.length > 0 && BALANCES_FAILED
  })
  return text && <Notice text={text} />
}

export default BalanceNotice
