import { useEffect, useMemo, useState } from 'react'
import { QIV_ID } from '@/constants/tokenIds'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { updateBalances } from '@/screens/coins/state/loadBalance'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { followed } from '@/screens/coins/state/tokenSelectors'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector, type Thunk } from '@/utils/store/state'

const RELOAD_EVERY = 30_000

/** Of QIV or a followed coin. A failure keeps the last amount, and the next run tries again. */
const reloadBalance =
  (tokenId: string): Thunk =>
  (dispatch, getState) => {
    inBackground(dispatch(loadMissingLists()))
    const isKept = tokenId === QIV_ID || followed(getState()).some(({ id }) => id === tokenId)
    if (isKept) dispatch(updateBalances([tokenId])).catch(() => undefined)
  }

/** What a screen keeps for its shadeApp, as `ShadeAppView` takes it: the selected coin and the supported ones. */
export const useShadeAppHost = () => {
  const dispatch = useAppDispatch()
  const account = useAppSelector(defaultAccountSelector)
  const followedRows = useAppSelector(followed)
  const selectPrivacyByTokenID = useAppSelector(getPrivacyDataByTokenID)
  // A new record for each selection, so that each restarts the timer.
  const [selection, setSelection] = useState({ tokenId: QIV_ID })
  const [supportTokenIds, setSupportTokenIds] = useState([QIV_ID])

  useEffect(() => {
    const timer = setInterval(() => dispatch(reloadBalance(selection.tokenId)), RELOAD_EVERY)
    return () => clearInterval(timer)
  }, [dispatch, selection])

  // A followed row may hold no more than its id and amount.
  const tokens = useMemo(
    () =>
      followedRows
        .filter(({ id }) => id !== QIV_ID)
        .map(({ id }) => {
          const { symbol, name } = selectPrivacyByTokenID(id)
          return { id, symbol, name }
        }),
    [followedRows, selectPrivacyByTokenID],
  )

  return {
    account,
    tokens,
    supportTokenIds,
    selectedPrivacy: selectPrivacyByTokenID(selection.tokenId),
    onSelectPrivacyToken: (tokenId: string) => {
      setSelection({ tokenId })
      return selectPrivacyByTokenID(tokenId)
    },
    onSetListSupportTokenById: (tokenIds: string[]) => setSupportTokenIds([QIV_ID, ...tokenIds]),
  }
}
