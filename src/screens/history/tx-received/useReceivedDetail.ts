/*
 * Looks up a received transaction at the full node and adds the time, memo and type to show. The
 * hook starts the lookup on focus, holds the result in local state and hands it out only while it
 * belongs to the present entry. A ref names the lookup in flight, which prevents doubles and lets
 * late answers be dropped.
 */
import { useRef, useState } from 'react'
import type { ReceiveHistoryRow } from '@/screens/coins/models/historyEntry'
import { selectedPrivacy, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { chainRpcService } from '@/services/chainRpcService'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { inUTC, timeText } from '../models/historyTexts'

export type ReceivedEntry = Partial<ReceiveHistoryRow> & { statusDetail?: string }

/** Its `time` is the text to show. */
type CompletedEntry = ReceivedEntry & { typeOf: string; memo?: string }

export const getTypeOfHistoryReceive = ({ selectedPrivacy: coin }: { selectedPrivacy: MaybeCoin; tx?: unknown }) =>
  `Receive ${coin.externalSymbol || coin.symbol || ''}`

const complete = async (entry: ReceivedEntry, txId: string, coin: MaybeCoin): Promise<CompletedEntry> => {
  // The catch yields undefined, so a failed lookup still completes the entry, with its own time
  // and no memo.
  const tx = await chainRpcService.getTxTransactionByHash(txId).catch(error => console.debug('ERROR', error))
  const time = typeof tx?.LockTime === 'string' && tx.LockTime ? inUTC(tx.LockTime) : entry.time
  const memo = typeof tx?.Info === 'string' ? tx.Info : undefined
  return { ...entry, typeOf: getTypeOfHistoryReceive({ selectedPrivacy: coin, tx }), time: timeText(time), memo }
}

/** Completes a received entry with the full node's time and memo, each time the screen comes to the front. */
export const useReceivedDetail = (entry?: ReceivedEntry) => {
  const coin = useAppSelector(selectedPrivacy)
  const [{ loading, history }, setState] = useState<{ loading: boolean; history?: CompletedEntry }>({ loading: false })
  // A ref rather than state, because the check must see the new id at once and changing it needs
  // no redraw.
  const lookingUp = useRef<string>(undefined)

  useFocus(txId => {
    if (!entry?.isHistoryReceived || !txId || lookingUp.current === txId) return
    lookingUp.current = txId
    setState({ loading: true })
    void complete(entry, txId, coin).then(completed => {
      // Another entry's lookup has since taken over, so this answer must neither end its loading
      // nor replace its result.
      if (lookingUp.current !== txId) return
      lookingUp.current = undefined
      setState({ loading: false, history: completed })
    })
  }, entry?.id)

  // After a change of entry the old result is hidden at once, even before the next lookup has
  // started.
  return { loading, history: history?.id === entry?.id ? history : undefined }
}
