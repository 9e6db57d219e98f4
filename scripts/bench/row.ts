/** One line of the bench's table. A figure says little by itself: its yardstick was measured in the same run. */
export interface Row {
  what: string
  measured: string
  yardstick: string
  wanted: string
  good: boolean
}

export const milliseconds = (value: number): string => `${value < 10 ? value.toFixed(2) : value.toFixed(0)} ms`

export const median = (values: number[]): number => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]!

/** The median time of one call, in milliseconds. */
export const timeOf = async (work: () => unknown, runs = 9): Promise<number> => {
  const times: number[] = []
  for (let i = 0; i < runs; i++) {
    const began = performance.now()
    await work()
    times.push(performance.now() - began)
  }
  return median(times)
}
