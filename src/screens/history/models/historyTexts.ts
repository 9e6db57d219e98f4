import { CONSTANT_CONFIGS } from '@/constants/configs'
import { formatUtils } from '@/utils/numbers/formatUtils'

/** "" for no amount, and for one whose unit is unknown. One that the limit would cut to 0 is written whole. */
export const amountText = (amount: number | string | undefined, decimals: number | undefined, limit: boolean) =>
  Number(amount) && typeof decimals === 'number'
    ? String(formatUtils.amount(amount, decimals, true, limit) || formatUtils.amount(amount, decimals))
    : ''

/** "" for no time: the formatter alone would give the present. */
export const timeText = (time?: number | string | null): string => (time ? formatUtils.formatDateTime(time) : '')

/** The node's times are UTC, with or without the mark of it. */
export const inUTC = (time: string): string => (time.endsWith('Z') ? time : `${time}Z`)

/** The explorer's page of a transaction, by default on this chain; "" without one. */
export const txLink = (txId?: string, explorer = CONSTANT_CONFIGS.EXPLORER_BREVANT_CHAIN_URL): string =>
  txId ? `${explorer}/tx/${txId}` : ''
