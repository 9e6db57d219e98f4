/*
 * Builds the points of a pool's price chart, with open, close, high and low for each step of a
 * calendar. The period sets the steps, and the interval how many of them are counted back from
 * now. Before the pool's first tick, prices are sampled from the market; after it, they come from
 * the ticks.
 */
import type { WirePricePoint } from 'chain-sdk/protocol'
import { ErrorCode, ServiceError } from '../../http/reply'
import type { Pool } from '../engine/pool'
import { DAY, SEEDS, ticksUntil } from '../market'
import { wholePrices, type Sources } from './sources'

const MAX_POINTS = 1000
/** So often the seeded past is looked at within one point, for its high and low. */
const SAMPLES = 8
/** Weeks begin on Mondays, and this was the first. */
const MONDAY = 4 * DAY

/**
 * The T of a duration stays in the key, which tells TM, minutes, from M, months.
 */
const LENGTHS: Record<string, number> = { TM: 60_000, TH: 3_600_000, D: DAY, W: 7 * DAY }
const MONTHS: Record<string, number> = { M: 1, Y: 12 }

/** Time in steps of a duration, on the calendar of UTC: the step that a time lies in, and when a step begins. */
const stepsOf = (duration: string) => {
  // One number from 1 to 999 and one unit are taken, so P1Y6M fails. Without a match the count
  // becomes NaN, which is falsy in both tests below and ends in the error.
  const [, clock, count, letter] = /^P(T?)([1-9]\d{0,2})([A-Z])$/.exec(duration) ?? []
  const unit = `${clock}${letter}`
  const months = Number(count) * (MONTHS[unit] ?? 0)
  if (months) {
    const monthOf = (date: Date) => date.getUTCFullYear() * 12 + date.getUTCMonth()
    return {
      length: (months * 365 * DAY) / 12,
      // Steps count months from year 0. With P3M, May 2024 is month 24292 and lies in step 8097,
      // which begins at month 24291, April 2024.
      at: (time: number) => Math.floor(monthOf(new Date(time)) / months),
      start: (step: number) => Date.UTC(Math.floor((step * months) / 12), (step * months) % 12),
    }
  }
  const length = Number(count) * (LENGTHS[unit] ?? 0)
  if (!length) throw new ServiceError(ErrorCode.arguments, `"${duration}" is no period.`)
  return {
    length,
    at: (time: number) => Math.floor((time - MONDAY) / length),
    start: (step: number) => MONDAY + step * length,
  }
}

export const priceHistory = (
  { state, market, coins, chain }: Sources,
  pool: Pool,
  period: string,
  intervals: string,
): WirePricePoint[] => {
  const steps = stepsOf(period || 'P1M')
  // P1Y in steps of P1M gives 12 points.
  const count = Math.min(MAX_POINTS, Math.ceil(stepsOf(intervals || 'P1Y').length / steps.length))
  const ticks = state.ticks.of(pool.id)
  const opened = ticks[0]!.time
  const whole = wholePrices(coins, pool)
  const last = steps.at(chain.now())
  // A pool without a seed has no past before its first tick, so its points start no earlier than
  // the step of that tick.
  const first = Math.max(last - count + 1, SEEDS.has(pool.id) ? -Infinity : steps.at(opened))

  return Array.from({ length: last - first + 1 }, (_, i) => {
    const [start, end] = [steps.start(first + i), steps.start(first + i + 1)]
    // For an hour the samples stand 450,000 ms apart, the last one 1 ms before the end. In the
    // list below, the price just before the step comes first and becomes the open, so a step
    // without any trade still has a price.
    const samples = Array.from({ length: SAMPLES }, (_, n) => start + ((n + 1) * (end - start)) / SAMPLES - 1)
    const prices = [
      ...[start - 1, ...samples.filter(time => time < opened)].map(time => market.poolPrice(pool.id, time)),
      ...ticks.slice(ticksUntil(ticks, start - 1), ticksUntil(ticks, end - 1)).map(({ price }) => price),
    ]
    return {
      timestamp: start / 1000,
      open: whole(prices[0]!),
      close: whole(prices.at(-1)!),
      high: whole(prices.reduce((a, b) => Math.max(a, b))),
      low: whole(prices.reduce((a, b) => Math.min(a, b))),
    }
  })
}
