/*
 * Takes real randomness from Node, copying its Buffer into a plain Uint8Array.
 */
import { randomBytes as nodeBytes, randomUUID } from 'node:crypto'

type Random = typeof import('../random')

export const randomBytes: Random['randomBytes'] = count => new Uint8Array(nodeBytes(count))
export const uuid: Random['uuid'] = () => randomUUID()
