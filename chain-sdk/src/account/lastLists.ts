const lists = new Map<string, unknown[]>()

/**
 * A list that a service keeps for an account; while it can't be asked, the last one that it gave. One that was never
 * read counts as empty: the chain's part of a history, finished shields and unshields included, is shown all the same.
 * `isStale` tells of both cases.
 */
export const orLastList = async <Row>(key: string, read: () => Promise<Row[]>) => {
  try {
    const list = await read()
    lists.set(key, list)
    return { list, isStale: false }
  } catch {
    return { list: (lists.get(key) ?? []) as Row[], isStale: true }
  }
}
