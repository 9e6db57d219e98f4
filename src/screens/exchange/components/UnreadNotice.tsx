import Notice from '@/components/common/Notice'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { listsRead } from '@/screens/coins/state/tokenSelectors'
import { useAppSelector } from '@/utils/store/state'

export const DETAILS_FAILED = 'The details of these coins could not be loaded. Pull down to try again.'

/** Says why some of these coins have neither names nor amounts. The screen's pull must load the lists of coins. */
const UnreadNotice = ({ tokenIds }: { tokenIds: readonly string[] }) =>
  useAppSelector(
    state => listsRead(state) === 'failed' && tokenIds.some(id => getPrivacyDataByTokenID(state)(id).isUnread),
  ) && <Notice text={DETAILS_FAILED} />

export default UnreadNotice
