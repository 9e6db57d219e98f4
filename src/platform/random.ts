import { getRandomValues, randomUUID } from 'expo-crypto'

/** Bytes of the system's secure source. */
export const randomBytes = (count: number): Uint8Array => getRandomValues(new Uint8Array(count))

/** Random identifier, version 4. */
export const uuid = (): string => randomUUID()
