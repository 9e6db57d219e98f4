import { ExHandler } from '@/errors/ExHandler'
import { keyValueStore } from '@/platform/keyValueStore'
import { FAKE_FULL_DISK_KEY, isFiller } from '../models/storageKinds'

const newKey = () => `${FAKE_FULL_DISK_KEY}${Date.now()}`

const fillInRounds = async (rounds: number, doublings: number) => {
  for (let round = 0; round < rounds; round++) {
    const key = newKey()
    const start = (await keyValueStore.getItem(key)) || String(Date.now())
    await keyValueStore.setItem(key, start.repeat(2 ** doublings))
  }
}

/** Ends only when the store refuses. */
const fillTheRest = async () => {
  const key = newKey()
  let value = (await keyValueStore.getItem(key)) || '1'
  for (;;) {
    value += '1'
    await keyValueStore.setItem(key, value)
  }
}

/** Fills the store in ever smaller steps, to see what the app does on a full phone. Never rejects. */
export const makeFakeFullDisk = async (): Promise<void> => {
  for (const phase of [() => fillInRounds(15, 15), () => fillInRounds(30, 10), fillTheRest]) {
    await phase().catch(error => new ExHandler(error).showErrorToast())
  }
}

/** Never rejects. */
export const clearFakeFullDisk = async (): Promise<void> => {
  const keys = await keyValueStore.getAllKeys().catch(() => [])
  for (const key of keys.filter(isFiller)) await keyValueStore.removeItem(key).catch(() => undefined)
}
