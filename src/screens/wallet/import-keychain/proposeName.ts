import type { Thunk } from '@/utils/store/state'
import { pickRandomName } from '../components/keychain-form/randomName'
import { listAccountSelector } from '../state/account/accountSelectors'
import { masterKeysSelector } from '../state/master-key/masterKeySelectors'

/** A name that no keychain on this device has. "" while the current master key holds none: the user then names the first. */
export const proposeName = (): Thunk<string> => (_, getState) => {
  const current = listAccountSelector(getState()).map(({ accountName, name }) => accountName || name || '')
  const all = masterKeysSelector(getState()).flatMap(
    ({ wallet }) => wallet?.MasterAccount.child.map(({ name }) => name) ?? [],
  )
  return pickRandomName({ excludes: current.length ? [...current, ...all] : [] }) ?? ''
}
