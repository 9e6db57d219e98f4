import { ExHandler } from '@/errors/ExHandler'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { loadAllMasterKeyAccounts } from './loadAllMasterKeyAccounts'
import { loadAllMasterKeys } from './loadAllMasterKeys'
import { dropMasterKey } from './masterKeyActions'
import { currentMasterKeySelector, noMasterLessSelector } from './masterKeySelectors'
import { oneAtATime } from './oneAtATime'
import { readList } from './storedList'
import { startSwitch } from './switchMasterKey'

/** Puts another keychain into use. When that fails, which the user is told, this one stays in use. */
const leaveMasterKey =
  (name: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const others = noMasterLessSelector(getState()).filter(key => key.name !== name)
    const next = others.find(({ noOfKeychains }) => noOfKeychains) ?? others[0]
    if (!next) throw new Error('This is your only master key. Add another one before you remove it.')
    await dispatch(startSwitch(next.name))
  }

/** Takes a keychain off the phone. The one in use goes only once another one has taken its place on the screens. */
export const removeMasterKey =
  (name: string): Thunk<Promise<void>> =>
  (dispatch, getState) =>
    oneAtATime(async () => {
      const isInUse = () => currentMasterKeySelector(getState())?.name === name
      try {
        if (isInUse()) await dispatch(leaveMasterKey(name))
        if (isInUse()) return
        dispatch(dropMasterKey(name))
        const reloaded = dispatch(loadAllMasterKeys())
        inBackground(reloaded, dispatch(loadAllMasterKeyAccounts()))
        if ((await readList()).some(key => key.name === name)) {
          new ExHandler(`"${name}" could not be removed from this device. Please try again.`).showErrorToast()
          // The list without it was not stored, so the load brings it back. Before that its name would pass for free.
          await reloaded.catch(() => {})
          inBackground(dispatch(loadAllMasterKeyAccounts()))
        }
      } catch (error) {
        new ExHandler(error).showErrorToast()
      }
    })
