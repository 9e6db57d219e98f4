import { spareKey } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'
import { walletManager } from '@/services/wallet/walletManager'
import type { Thunk } from '@/utils/store/state'
import { isMasterlessName, MasterKeyModel, openStoredWallet } from '../../models/MasterKeyModel'
import { nameTakenError } from '../../models/nameTakenError'
import { removalEnded } from './keyRemoval'
import { masterKeysSelector } from './masterKeySelectors'

/**
 * How the names of the entries beside a wallet end: its spare copy, its exchange history, the parts of a long value,
 * and what was set aside.
 */
const SIDE_ENTRY = /(-(cached-spare|dex-histories|part(-new)?\d+|unreadable-\d+))+$/

/** Names once went unchecked: a keychain may lie where one of this name would keep a side entry. */
const wouldReachAnother = async (storageName: string, listed: readonly MasterKeyModel[]): Promise<boolean> =>
  listed.some(key => key.getStorageName().replace(SIDE_ENTRY, '') === storageName) ||
  // Only a wallet has a spare copy, so this finds one that is on no list, too.
  (await chunkedStorage.getItem(spareKey(spareKey(storageName)))) !== null

const refuseStoredName = async (name: string, mnemonic?: string): Promise<void> => {
  const stored = await openStoredWallet(name).catch((error: unknown) => {
    throw walletManager.openFailureOf(error) === 'undecryptable' ? nameTakenError({ isClosed: true }) : error
  })
  if (stored && stored.Mnemonic !== mnemonic) throw nameTakenError()
}

/**
 * Rejects a name under which a new keychain would be stored over an entry of another one: of the list, of an earlier
 * list, or the masterless one. The same phrase may be stored again, so that a failed attempt can be repeated. Ask as
 * soon as a name is chosen: after the user wrote down the phrase it is too late.
 */
export const refuseTakenName =
  (name: string, mnemonic?: string): Thunk<Promise<void>> =>
  async (_, getState) => {
    const storageName = MasterKeyModel.getStorageName(name)
    if (isMasterlessName(name) || SIDE_ENTRY.test(name.toLowerCase())) throw nameTakenError()
    await removalEnded(storageName)
    const listed = masterKeysSelector(getState())
    const namesake = listed.find(key => key.getStorageName() === storageName)
    if (namesake) throw nameTakenError({ isClosed: Boolean(namesake.openError) })
    if (await wouldReachAnother(storageName, listed)) throw nameTakenError()
    await refuseStoredName(name, mnemonic)
  }
