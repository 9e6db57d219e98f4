/*
 * Picks at most one message from the store and shows it under the amounts. The selector tests the
 * causes in a fixed order, from missing coins through failed details and balances to a missing
 * price, and the first match wins. The component holds the message back until set-up has been seen
 * running.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import { QIV_ID } from '@/constants/tokenIds'
import { balanceRead } from '@/screens/coins/state/balanceReads'
import { listsRead } from '@/screens/coins/state/tokenSelectors'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useAppSelector, type RootState } from '@/utils/store/state'
import { feetokenDataSelector, inputAmountSelector, swapInfoSelector } from '../../state/swap/swapFormSelectors'
import { isPairUnreadSelector, selltokenSelector, swapSelector } from '../../state/swap/swapSelectors'
import { BALANCES_FAILED } from '../BalanceNotice'
import { DETAILS_FAILED } from '../UnreadNotice'

const styles = StyleSheet.create({
  text: { fontSize: FONT.SIZE.small, lineHeight: 21, color: COLORS.orange, marginTop: 8 },
})

const noticeSelector = (state: RootState): string | undefined => {
  const { editableInput, isFetched } = swapInfoSelector(state)
  const { pairs, data } = swapSelector(state)
  // While the form is locked, even an empty list of pairs gives no notice.
  if (!editableInput) return undefined
  if (!pairs.length) return 'The coins to swap could not be loaded. Pull down to try again.'
  if (isPairUnreadSelector(state) && listsRead(state) === 'failed') return DETAILS_FAILED
  if ([selltokenSelector(state).tokenId, QIV_ID].some(id => balanceRead(state, id) === 'failed')) return BALANCES_FAILED
  // A missing price counts only for the amount that was asked about: after a question for 1000,
  // typing 2000 silences the notice until the next question. With useMax the amounts are not
  // compared.
  const isAsked =
    !!data.field &&
    !!data.question?.amount &&
    (data.useMax || inputAmountSelector(state)(data.field).originalAmount === data.question.amount)
  // The other exchange may have a price.
  const { feeQivEst, feeTokenEst, feeDataByPlatform } = feetokenDataSelector(state)
  // One exchange with a maxGet is enough to stay silent, but only once the quote is fetched; an
  // earlier result does not count.
  if (!isAsked || (isFetched && (feeQivEst.maxGet || feeTokenEst.maxGet))) return undefined
  return feeDataByPlatform.failure ?? 'No price was found. Check your connection, or try another amount.'
}

/** Tells why the form has no coins, or no price. */
const SwapNotice = () => {
  const notice = useAppSelector(noticeSelector)
  // In its first frame the form is empty only because its set-up has not begun.
  const initing = useAppSelector(state => swapSelector(state).initing)
  const [hasBegun, setBegun] = useState(false)
  // Setting state during render makes React render again at once, and the hasBegun test keeps that
  // from looping. The flag is not lowered again while mounted, so notices can appear after initing
  // ends.
  if (initing && !hasBegun) setBegun(true)
  return hasBegun && notice ? <Text style={styles.text}>{notice}</Text> : null
}

export default SwapNotice
