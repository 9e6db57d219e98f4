import type { MaybeCoin } from '../state/coinLookup'

/** Coins issued on the chain itself come in whole units. An unread one may be any coin, so it isn't held to that. */
export const isWholeOnly = ({ isQuorlanToken, isUnread }: MaybeCoin): boolean => !!isQuorlanToken && !isUnread
