import { KEY_SAVE, LocalStore, type StoredMasterKey } from '@/services/LocalStore'
import { uniqueBy } from '@/utils/store/uniqueBy'

/** "unread": the store failed, trying again may help. "damaged": what is stored is no list and never will be. */
export type ListProblem = 'unread' | 'damaged'

/** There may be keychains, but nobody knows which. It must never count as "no keychain". */
export class KeyListError extends Error {
  override name = 'KEY_LIST'
  readonly problem: ListProblem

  constructor(problem: ListProblem) {
    super(
      problem === 'unread'
        ? 'The list of your keychains could not be read. Please try again.'
        : 'The list of your keychains is damaged.',
    )
    this.problem = problem
  }
}

let writes = 0
let lastWrite: Promise<void> | undefined

/** Number of the latest write. Who works long on a list that was read can tell whether it is still the stored one. */
export const latestListWrite = (): number => writes

/** Stores names and flags only: never a recovery phrase, never a wallet. Writes end in the order in which they began. */
export const storeList = (keys: readonly StoredMasterKey[]): Promise<void> => {
  writes += 1
  lastWrite = LocalStore.setMasterKeyList(
    keys.map(({ name, isActive, deletedAccountIds, isMasterless }) => ({
      name,
      isActive,
      deletedAccountIds,
      isMasterless,
    })),
  )
  return lastWrite
}

/** Resolves when the writes begun so far have ended, well or not. */
export const listWritesEnded = async (): Promise<void> => lastWrite?.catch(() => {})

/** Waits for writes under way. Rejects with a `KeyListError`. */
export const readList = async (): Promise<StoredMasterKey[]> => {
  let list: StoredMasterKey[]
  try {
    list = await LocalStore.strict.getMasterKeyList()
  } catch {
    const isReadable = await LocalStore.strict.getValue(KEY_SAVE.MASTER_KEY_LIST).then(
      () => true,
      () => false,
    )
    throw new KeyListError(isReadable ? 'damaged' : 'unread')
  }
  // Every stored list names at least one keychain: an empty one is not "none". Nor may the readable rows of a damaged
  // one pass for the whole list, since the next change would store them as that.
  const isWhole = list.length
    ? list.every(key => typeof key?.name === 'string')
    : (await LocalStore.strict.getValue(KEY_SAVE.MASTER_KEY_LIST)) === null
  if (!isWhole) throw new KeyListError('damaged')
  return uniqueBy(list, 'name')
}
