const settled = (work: Promise<unknown>): Promise<void> =>
  work.then(
    () => {},
    () => {},
  )

/**
 * Runs pieces of work one after another when they concern the same key, in the order of the calls;
 * different keys don't wait for each other. A piece of work must not queue work of its own key, or it
 * waits for itself: whoever reads, changes and writes a stored value has a queue of its own.
 */
export const createKeyQueue = () => {
  const last = new Map<string, Promise<void>>()
  let lastOfAll: Promise<void> | undefined

  const inOrder = <Result>(key: string, work: () => Promise<Result>): Promise<Result> => {
    const before = last.get(key) ?? lastOfAll
    const result = before ? before.then(work) : work()
    const end = settled(result)
    last.set(key, end)
    void end.then(() => last.get(key) === end && last.delete(key))
    return result
  }

  /** Work that concerns every key: it waits for all before it, and all after it waits for it. */
  const alone = <Result>(work: () => Promise<Result>): Promise<Result> => {
    const result = Promise.all([lastOfAll, ...last.values()]).then(work)
    const end = settled(result)
    last.clear()
    lastOfAll = end
    void end.then(() => {
      if (lastOfAll === end) lastOfAll = undefined
    })
    return result
  }

  return { inOrder, alone }
}
