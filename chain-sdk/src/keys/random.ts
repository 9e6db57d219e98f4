import { isBytes } from '@noble/hashes/utils.js'
import { ErrorNumber, SdkError } from '../errors'

export type RandomSource = (length: number) => Uint8Array

let source: RandomSource | undefined

/** The app installs the platform's secure source before any wallet exists. There is no other one to fall back to. */
export const setRandomSource = (random: RandomSource) => {
  source = random
}

export const randomSource = () => source

export const randomBytes = (length: number): Uint8Array => {
  if (!source) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'No secure random source is installed.')
  const bytes = source(length)
  // A source that failed without saying so hands back too little, or an untouched buffer.
  const usable = isBytes(bytes) && bytes.length === length && (length < 8 || bytes.some(byte => byte !== 0))
  if (!usable) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The secure random source failed.')
  return bytes
}
