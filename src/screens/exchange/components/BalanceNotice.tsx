import Notice from '@/components/common/Notice'
import { balanceRead } from '@/screens/coins/state/balanceReads'
import { useAppSelector } from '@/utils/store/state'

export const BALANCES_FAILED = 'Your balances could not be loaded. Pull down to try again.'

/** Says why the balance of one of these coins reads "—". The screen's pull must load them. */
const BalanceNotice = ({ tokenIds }: { tokenIds: readonly (string | undefined)[] }) =>
  useAppSelector(state => tokenIds.some(id => balanceRead(state, id) === 'failed')) && <Notice text={BALANCES_FAILED} />

export default BalanceNotice
