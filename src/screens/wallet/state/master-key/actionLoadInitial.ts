import { keepStored } from '@/platform/keepStored'
import { KEY_SAVE } from '@/services/LocalStore'
import type { Thunk } from '@/utils/store/state'
import { setInitialMasterKeys } from './masterKeyActions'
import { setAside } from './setAside'
import { KeyListError, readList } from './storedList'

/**
 * The first look at the stored keychains. Only an empty list without a `problem` is a first start: to make a keychain
 * over a list that can't be read would lose those on it.
 */
export const actionLoadInitial = (): Thunk<Promise<void>> => async dispatch => {
  try {
    const masterKeyList = await readList()
    if (masterKeyList.length) keepStored()
    dispatch(setInitialMasterKeys({ loading: false, masterKeyList, problem: undefined }))
  } catch (error) {
    const problem = error instanceof KeyListError ? error.problem : 'unread'
    dispatch(setInitialMasterKeys({ loading: false, masterKeyList: [], problem }))
  }
}

/**
 * The user's way on when the stored list is damaged: it moves to a place of its own, and the app starts as for the
 * first time. The wallets themselves stay; a keychain comes back with its recovery phrase.
 */
export const actionLeaveDamagedList = (): Thunk<Promise<void>> => async dispatch => {
  const problem = await readList().then(
    () => undefined,
    (error: KeyListError) => error.problem,
  )
  if (problem === 'damaged') await setAside(KEY_SAVE.MASTER_KEY_LIST)
  await dispatch(actionLoadInitial())
}
