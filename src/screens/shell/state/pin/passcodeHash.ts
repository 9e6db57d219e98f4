import { bytesToHex } from '@noble/hashes/utils.js'
import { pbkdf2Hex } from '@/platform/hash'
import { randomBytes } from '@/platform/random'
import { hashCode } from '@/utils/text/hashCode'

/** For new codes. Each stored code names its own, so this number can grow. */
const ITERATIONS = 200_000

const derive = (code: string, salt: string, iterations: number) =>
  pbkdf2Hex({ password: code, salt, iterations, bits: 256, hash: 'sha256' })

/** The stored form of a passcode: "pbkdf2", the number of iterations, the salt and the digest. */
export const hashPasscode = async (code: string): Promise<string> => {
  const salt = bytesToHex(randomBytes(16))
  return ['pbkdf2', ITERATIONS, salt, await derive(code, salt, ITERATIONS)].join(':')
}

/** Whether the code was stored by an early version of the app, as a plain 32-bit hash. */
export const isLegacyHash = (stored: string): boolean => /^-?\d+$/.test(stored)

/** Whether some code fits the stored text. None fits a damaged one. */
export const isPasscode = (stored: string): boolean =>
  isLegacyHash(stored) || /^pbkdf2:\d+:[0-9a-f]{32}:[0-9a-f]{64}$/.test(stored)

export const matchesPasscode = async (code: string, stored: string): Promise<boolean> => {
  if (isLegacyHash(stored)) return String(hashCode(code)) === stored
  const [form, iterations, salt, digest] = stored.split(':')
  if (form !== 'pbkdf2' || !salt || !digest) return false
  return (await derive(code, salt, Number(iterations))) === digest
}
