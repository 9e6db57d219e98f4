import { loggable } from '@/errors/loggable'
import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { followed } from '@/screens/coins/state/tokenSelectors'
import type { Thunk } from '@/utils/store/state'
import { oldestFirst, type BalanceChangeRow } from '../models/balanceChangeRow'
import {
  collectBridgeRows,
  collectNodeRewardRows,
  collectProvideRows,
  collectReceiveRows,
  collectSendRows,
  collectTradeRows,
} from './collectors'
import { reportSubject } from './reportSubject'

const COLLECTORS = [
  collectSendRows,
  collectReceiveRows,
  collectProvideRows,
  collectBridgeRows,
  collectTradeRows,
  collectNodeRewardRows,
]

export interface Report {
  /** Oldest first. What two sources know stands twice. */
  rows: BalanceChangeRow[]
  /** Why sources, or parts of them, are missing from the rows. */
  failures: unknown[]
}

/** The balance changes of the default account, from all sources that answer. */
export const collectReport = (): Thunk<Promise<Report>> => async (dispatch, getState) => {
  await dispatch(loadMissingLists()).catch(() => undefined)
  const find = getPrivacyDataByTokenID(getState())
  // The rows are of coins that a list names.
  const lacksCoin = followed(getState()).some(({ id }) => find(id).isUnread)
  const failures: unknown[] = lacksCoin ? [new Error(UNREADABLE_ANSWER)] : []
  const onGap = (error: unknown) => {
    console.debug('The report lacks a source', loggable(error))
    failures.push(error)
  }
  const subject = reportSubject(getState(), onGap)
  const collected = COLLECTORS.map(collect =>
    collect(subject, dispatch, onGap).catch((error: unknown) => {
      onGap(error)
      return []
    }),
  )
  const rows = await Promise.all(collected)
  return { rows: oldestFirst(rows.flat()), failures }
}
