import { inTurn, type SdkStorage } from '../storage'

/** The pools that an account marked, in the order in which it did. */
export const readPools = async (storage: SdkStorage, key: string): Promise<string[]> => {
  const stored = await storage.getItem(key)
  return stored ? (JSON.parse(stored) as string[]) : []
}

export const changePools = (storage: SdkStorage, key: string, edit: (ids: string[]) => string[]): Promise<void> =>
  inTurn(storage, key, async () => {
    await storage.setItem(key, JSON.stringify([...new Set(edit(await readPools(storage, key)))]))
  })
