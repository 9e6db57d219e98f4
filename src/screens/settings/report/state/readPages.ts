export const PAGE_SIZE = 100

/**
 * All entries of a paged source, each once: new entries shift the pages while they are read. A page that brings
 * nothing new is the last, so that a service which ignores the page number can't keep the report going for ever.
 */
export const readPages = async <Entry>(
  pageAt: (index: number) => Promise<readonly Entry[] | undefined>,
  idOf: (entry: Entry) => unknown,
): Promise<Entry[]> => {
  const entries = new Map<unknown, Entry>()
  for (let index = 0; ; index++) {
    const page = (await pageAt(index)) ?? []
    const known = entries.size
    for (const entry of page) entries.set(idOf(entry), entry)
    if (page.length < PAGE_SIZE || entries.size === known) return [...entries.values()]
  }
}
