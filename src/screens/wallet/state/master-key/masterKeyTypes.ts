/*
 * Defines the action types that the master key actions and reducer share, each made by one
 * namespace function so that both sides use the same constants.
 */
import { genNamspace } from '@/utils/store/genNamspace'

const typeOf = genNamspace('MASTER_KEY')

export const MASTER_KEY_TYPES = {
  LOAD_ALL: typeOf('LOAD_ALL'),
  INIT: typeOf('INIT'),
  CREATE: typeOf('CREATE'),
  IMPORT: typeOf('IMPORT'),
  SWITCH: typeOf('SWITCH'),
  UPDATE: typeOf('UPDATE'),
  REMOVE: typeOf('REMOVE'),
  LOAD_ALL_ACCOUNTS: typeOf('LOAD_ALL_ACCOUNTS'),
  SWITCHING: typeOf('SWITCHING'),
  LOADING_INITIAL: typeOf('LOADING_INITIAL'),
  LOADING_ALL_ACCOUNTS: typeOf('LOADING_ALL_ACCOUNTS'),
} as const
