import sampleSize from 'lodash/sampleSize'

const ALPHABET = [...'abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789']

/** No sign occurs twice. Good for names, never for secrets. */
export const createRandomString = (length = 12): string => sampleSize(ALPHABET, length || 12).join('')
