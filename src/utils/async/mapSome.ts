/**
 * What `work` gives for each item, in the order of the items. At most `limit` are under way at a time, and after a
 * failure no more are begun.
 */
export const mapSome = async <Item, Result>(
  items: readonly Item[],
  limit: number,
  work: (item: Item) => Promise<Result>,
): Promise<Result[]> => {
  const results: Result[] = []
  let next = 0
  const workOn = async () => {
    while (next < items.length) {
      const place = next++
      results[place] = await work(items[place]!)
    }
  }
  const stop = (error: unknown) => {
    next = items.length
    throw error
  }
  await Promise.all(Array.from({ length: limit }, () => workOn().catch(stop)))
  return results
}
