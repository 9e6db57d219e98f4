/** Another wallet may never answer: nothing keeps an update back for longer. */
const LONGEST = 30 * 60_000

const begun = new Map<object, number>()

/** Runs a payment, or a series of them. Until it has ended no update restarts the app. */
export const holdRestart = async <Result>(work: () => Promise<Result>): Promise<Result> => {
  const hold = {}
  begun.set(hold, Date.now())
  try {
    return await work()
  } finally {
    begun.delete(hold)
  }
}

export const mayRestart = (): boolean => [...begun.values()].every(since => Math.abs(Date.now() - since) > LONGEST)
