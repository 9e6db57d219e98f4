import dayjs from 'dayjs'

export const SHORT_DATE_TIME_FORMAT = 'DD MMM hh:mm A'
export const LONG_DATE_TIME_FORMAT = 'DD MMM YYYY hh:mm A'
const UNIX_DATE_TIME_FORMAT = 'MMM DD YYYY, HH:mm'

/** Local time of a time in ms, a date or an ISO text; the current time without one. */
export const formatDateTime = (date?: number | Date | string | null, format = SHORT_DATE_TIME_FORMAT): string =>
  dayjs(date ?? undefined).format(format || SHORT_DATE_TIME_FORMAT)

export const formatUnixDateTime = (seconds: number, format = UNIX_DATE_TIME_FORMAT): string =>
  dayjs.unix(seconds).format(format)

export const toMiliSecond = (seconds: number): number => seconds * 1000

const twoDigits = (value: number): string => (value < 10 ? `0${value}` : String(value))

/** 3725 → 01:02:05 */
export const formatTime = (seconds: number): string =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':')
