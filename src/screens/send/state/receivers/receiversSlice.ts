/*
 * Holds the saved receivers and the entry being edited, and defines the actions that change them.
 * The cases find a list with listOf and put a changed copy back through changeList, so existing
 * state is never mutated. A clash or an unknown list is refused by throwing inside the reducer:
 * the error reaches whoever dispatched, and the state stays as it was. The exported reducer is
 * wrapped to load and save itself under one storage entry, and a failed load of that entry blocks
 * new receivers.
 */
import { CONSTANT_KEYS } from '@/constants/keys'
import { isUnread, persistSlice } from '@/services/persistSlice'
import { createSlice } from '@/utils/store/createSlice'
import type { Receiver } from '../../models/receiver'

export interface ReceiverList {
  /** Oldest first. */
  receivers: readonly Receiver[]
  sync?: boolean
  /** The user's own accounts were taken out of the list. */
  migrateQuorlanAddress?: boolean
}

/** The entry being edited. */
export type SelectedReceiver = Partial<Receiver> & { keySave: string }

/** The address book: two lists for each network, under their storage keys. */
export interface ReceiversState {
  selected: SelectedReceiver | null
  /**
   * TypeScript wants the named field above to fit this signature too, so a lookup by key has a
   * wide type and listOf has to narrow it.
   */
  [keySave: string]: ReceiverList | SelectedReceiver | null
}

/**
 * Merges the book into the shared RootState type, so that selectors can read state.receivers.
 */
declare module '@/utils/store/state' {
  interface RootState {
    receivers: ReceiversState
  }
}

export const ACTION_CREATE = '[receivers] Action create receiver'
export const ACTION_UPDATE = '[receivers] Action update receiver'
export const ACTION_RESEARCH = '[receivers] Action research receiver'
export const ACTION_DELETE = '[receivers] Action delete receiver'
export const ACTION_UPDATE_RECENTLY = '[receivers] Action update recently receiver'
export const ACTION_DELETE_ALL = '[receivers] Action delete all receivers'
export const ACTION_SYNC_SUCCESS = '[receivers] Sync receivers success'
export const ACTION_MIGRATE_QUORLAN_ADDRESS = '[receivers] Migrate quorlan address success'
export const ACTION_SELECTED_RECEIVER = '[receivers] Selected receiver'
export const ACTION_REMOVE_SELECTED_RECEIVER = '[receivers] Remove selected receiver'

const { TALLY_STATE_RECEIVERS_IN_NETWORK: IN_NETWORK, TALLY_STATE_RECEIVERS_OUT_NETWORK: EXTERNAL } = CONSTANT_KEYS

/**
 * Names the entry both for saving and for the isUnread check. The two must agree, or the check
 * would ask about another entry.
 */
const ENTRY = 'root'

const slice = createSlice<ReceiversState>({
  [IN_NETWORK]: { receivers: [], sync: false, migrateQuorlanAddress: false },
  [EXTERNAL]: { receivers: [] },
  selected: null,
})

/**
 * Guards the cast below: a key such as "selected" would otherwise pass as a list.
 */
export const listOf = (state: ReceiversState, keySave: string): ReceiverList => {
  if (keySave !== IN_NETWORK && keySave !== EXTERNAL) throw new Error('The address book has no such list.')
  return state[keySave] as ReceiverList
}

/**
 * Fields that aren't passed survive: emptying the receivers leaves sync and the migration flag as
 * they were.
 */
const changeList = (state: ReceiversState, keySave: string, fields: Partial<ReceiverList>): ReceiversState => ({
  ...state,
  [keySave]: { ...listOf(state, keySave), ...fields },
})

type Named = Partial<Receiver>

/**
 * An address that isn't in the list changes no entry and raises no error. Other entries keep their
 * identity.
 */
const changeEntry = (state: ReceiversState, keySave: string, { address }: Named, change: (old: Receiver) => Named) =>
  changeList(state, keySave, {
    receivers: listOf(state, keySave).receivers.map(old =>
      old.address === address ? { ...old, ...change(old) } : old,
    ),
  })

/**
 * Two entries that both lack a name count as having the same one.
 */
const isSameName = (a: Named, b: Named) => (a.name ?? '').toLowerCase() === (b.name ?? '').toLowerCase()

/** Whether the list has the address, or the name in any case. */
export const isReceiverExist = (list: readonly Named[] = [], receiver: Named = { name: '', address: '' }): boolean =>
  list.some(entry => entry.address === receiver.address || isSameName(entry, receiver))

const NOBODY = { keySave: '', receiver: { address: '', name: '', networkName: '' } }

/**
 * Both pass the payload through and differ in type only: a new entry must be complete, while a
 * change needs just the address and the fields it touches.
 */
const whole = (payload: { keySave: string; receiver: Receiver } = NOBODY) => payload
const byAddress = (payload: { keySave: string; receiver: Named & { address: string } } = NOBODY) => payload

export const actionCreate = slice.action(ACTION_CREATE, whole, (state, { keySave, receiver }) => {
  // The book only looks empty. What can be added to it can't be kept.
  if (isUnread(ENTRY))
    throw new Error("Your address book could not be read, so this can't be saved. Please restart the app.")
  // With "Ann" at address a in the list, both "ANN" at c and "Other" at a are refused. A new entry
  // goes to the end, which keeps the oldest first.
  const { receivers } = listOf(state, keySave)
  if (isReceiverExist(receivers, receiver)) throw new Error('User exist!')
  return changeList(state, keySave, {
    receivers: [...receivers, { ...receiver, createdAt: Date.now(), updatedAt: null }],
  })
})

export const actionUpdate = slice.action(ACTION_UPDATE, byAddress, (state, { keySave, receiver }) => {
  // The entry itself is left out of the name check, so it may keep its name or change the case.
  // The address is the key and can't be changed here.
  const others = listOf(state, keySave).receivers.filter(({ address }) => address !== receiver.address)
  if (others.some(other => isSameName(other, receiver))) throw new Error('Name is existed!')
  // A missing or empty field falls back to the old value, so an update can't blank a name.
  return changeEntry(state, keySave, receiver, old => ({
    name: receiver.name || old.name,
    rootNetworkName: receiver.rootNetworkName || old.rootNetworkName,
    updatedAt: Date.now(),
  }))
})

export const actionResearch = slice.action(ACTION_RESEARCH, byAddress, state => state)

export const actionDelete = slice.action(ACTION_DELETE, byAddress, (state, { keySave, receiver }) =>
  changeList(state, keySave, {
    receivers: listOf(state, keySave).receivers.filter(({ address }) => address !== receiver.address),
  }),
)

/**
 * Stamps the last use only: updatedAt stays, and names aren't checked.
 */
export const actionUpdateRecently = slice.action(ACTION_UPDATE_RECENTLY, byAddress, (state, { keySave, receiver }) =>
  changeEntry(state, keySave, receiver, () => ({ recently: Date.now() })),
)

export const actionDeleteAll = slice.action(
  ACTION_DELETE_ALL,
  (payload: { keySave: string } = NOBODY) => payload,
  (state, { keySave }) => changeList(state, keySave, { receivers: [] }),
)

export const actionSyncSuccess = slice.action(ACTION_SYNC_SUCCESS, (state, keySave: string) =>
  changeList(state, keySave, { sync: true }),
)

export const actionMigrateQuorlanAddress = slice.action(ACTION_MIGRATE_QUORLAN_ADDRESS, (state, _keySave: string) =>
  changeList(state, IN_NETWORK, { migrateQuorlanAddress: true }),
)

/**
 * For an address that isn't in the list, the selection holds nothing but keySave.
 */
export const actionSelectedReceiver = slice.action(
  ACTION_SELECTED_RECEIVER,
  (state, { keySave, address }: { keySave: string; address: string }) => ({
    ...state,
    selected: { ...listOf(state, keySave).receivers.find(entry => entry.address === address), keySave },
  }),
)

/**
 * With nothing selected the same state object is returned, so subscribers see no change.
 */
export const actionRemoveSelectedReceiver = slice.action(ACTION_REMOVE_SELECTED_RECEIVER, state =>
  state.selected ? { ...state, selected: null } : state,
)

/** The address book is all that the root entry keeps. The lists of the other network come back with it, untouched. */
export const receiversReducer = persistSlice(
  ENTRY,
  'all',
  slice.reducer,
  'Your address book could not be saved. Please free some space on this device.',
)
