/*
 * Keeps the known networks and the default one in the store. A bulk action merges its entries into
 * the list and picks the default anew from the result, whereas the other action replaces the
 * default alone and leaves the list as it is.
 */
import type { UnknownAction } from 'redux'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import { genNamspace } from '@/utils/store/genNamspace'
import { uniqueBy } from '@/utils/store/uniqueBy'

/** A network that the wallet can run on. */
export type ServerEntry = Pick<ServerRecord, 'id' | 'default'> & Partial<ServerRecord>

export interface ServerState {
  list: readonly ServerEntry[]
  defaultServer: ServerEntry | null | undefined
}

declare module '@/utils/store/state' {
  interface RootState {
    server: ServerState
  }
}

const typeOf = genNamspace('SERVER')

export const SERVER_TYPES = { SET_DEFAULT: typeOf('SET_DEFAULT'), SET_BULK: typeOf('SET_BULK') } as const

const initialState: ServerState = { list: [], defaultServer: null }

export const serverReducer = (state = initialState, action: UnknownAction): ServerState => {
  if (action.type === SERVER_TYPES.SET_DEFAULT) return { ...state, defaultServer: action.data as ServerEntry }
  if (action.type === SERVER_TYPES.SET_BULK) {
    // New entries come first and replace old ones of the same id.
    const list = uniqueBy([...(action.data as ServerEntry[]), ...state.list], 'id')
    // The first entry flagged `default` wins, else the first of the merged list. If that is empty,
    // the default becomes undefined, not null.
    return { ...state, list, defaultServer: list.find(server => server.default) ?? list[0] }
  }
  return state
}
