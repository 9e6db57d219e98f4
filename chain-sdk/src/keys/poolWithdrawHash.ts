import { utf8ToBytes } from '@noble/hashes/utils.js'
import { taggedHash } from './taggedHash'

/** What an account signs to move so many base units in the Provide service. */
export const poolWithdrawHash = (amount: string) => taggedHash('quorlan/pool-withdraw', utf8ToBytes(amount))
