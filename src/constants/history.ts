/**
 * Kinds and status codes of history entries, as the API service numbers them. The chain library has
 * status tables of like names for its own records, see `src/screens/history/models/txStatus.ts`.
 */
export const HISTORY = {
  TYPE: { SHIELD: 1, UNSHIELD: 2, SEND: 3, RECEIVE: 4, PROVIDE: -999 },
  STATUS_TEXT: { SUCCESS: 'SUCCESS', FAILED: 'FAILED', PENDING: 'PENDING', EXPIRED: 'EXPIRED' },
  /** Of a local entry. */
  STATUS_CODE: { PENDING: 0 },
  STATUS_CODE_SHIELD_CENTRALIZED: {
    PENDING: 0,
    PROCESSING: [1, 2] as readonly number[],
    COMPLETE: [3, 5] as readonly number[],
    TIMED_OUT: [14, 16] as readonly number[],
    EXPIRED: [16] as readonly number[],
    INVALID_AMOUNT: [17] as readonly number[],
  },
  STATUS_CODE_SHIELD_DECENTRALIZED: {
    PENDING: 0,
    PROCESSING: [1, 2, 3, 4, 5] as readonly number[],
    COMPLETE: 7,
    TIMED_OUT: 14,
    RETRYING: 6,
  },
} as const
