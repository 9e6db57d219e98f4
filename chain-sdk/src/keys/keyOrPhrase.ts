import { wordlist } from '@scure/bip39/wordlists/english.js'
import { readKeyText, TextKind, type TextKindNumber } from './text'

const LONGEST_WORD = 8
/** Of twelve. Who knows these soon guesses the rest, and other texts hardly ever have as many in a row. */
const MOST_OF_PHRASE = 8

let words: Set<string> | undefined
const knownWords = () => (words ??= new Set(wordlist))

/** How many words of recovery phrases stand in the text, one after the other, whatever is between them. */
const countWords = (text: string): number => {
  const letters = text.toLowerCase().replace(/[^a-z]/g, '')
  const known = knownWords()
  const most = [0]
  for (let end = 1; end <= letters.length; end++) {
    most[end] = most[end - 1]!
    for (let start = Math.max(0, end - LONGEST_WORD); start < end; start++)
      if (most[start]! >= most[end]! && known.has(letters.slice(start, end))) most[end] = most[start]! + 1
  }
  return most[letters.length]!
}

const ADDRESSES: readonly TextKindNumber[] = [TextKind.PAYMENT_ADDRESS, TextKind.PAYMENT_ADDRESS_V1]
const PUBLIC = [...ADDRESSES, TextKind.PUBLIC_KEY, TextKind.BLS_PUBLIC_KEY]

const isKey = (text: string, harmless = ADDRESSES): boolean => {
  const kind = readKeyText(text)?.kind
  return kind !== undefined && !harmless.includes(kind)
}

/** How the private keys of a phrase's first accounts begin. */
const KEY_START = 'Dim4n'
const KEY_LENGTH = 55

/** Whether a text is a private key without its first signs, which are no secret. */
const isEndOfKey = (text: string): boolean => {
  const missing = KEY_LENGTH - text.length
  return missing > 0 && missing <= KEY_START.length && isKey(KEY_START.slice(0, missing) + text)
}

/** A key that lost a few signs, or has some too many, is as good as whole: that is soon guessed. */
const MOST_OF_KEY = /Dim4.{36}|\b(DIM4|dim4|im4|Dm4|Di4|Dim)\w{36}|\b(m4|4n)\w{44,56}\b/

/** A long address may hold the first signs of a key by chance: one of this chain, or of those like XMR's. */
const isLongAddress = (text: string): boolean => !!readKeyText(text) || /^[48]\w{94}(\w{11})?$/.test(text)

const haveKey = (parts: readonly string[], harmless = ADDRESSES): boolean =>
  parts.some(part => isKey(part, harmless) || isEndOfKey(part)) ||
  MOST_OF_KEY.test(parts.filter(part => !isLongAddress(part)).join(' '))

/**
 * Whether a text is a key of the chain other than an address, most of a private key, or a recovery phrase: something
 * that a user can put into a wrong field, and that no service may get.
 */
export const isKeyOrPhrase = (text: string): boolean => {
  const joined = text.replace(/\s/g, '')
  // A back-up copies a key with its name before it.
  if (haveKey(joined.split(/\W/))) return true
  // A phrase is also to be known while it is typed. No address is of small letters alone, or of capitals; in the long
  // ones of other chains a few words stand by chance, and ten in none.
  return countWords(joined) >= (/^.?([a-z]+|[A-Z]+)$/.test(joined) ? 3 : 10)
}

/** Whether a text holds most of a phrase: in a row, with two misspelt words among twelve, or written as one word. */
const holdsPhrase = (text: string): boolean => {
  const parts = text.toLowerCase().match(/[a-z]+/g) ?? []
  const isKnown = parts.map(part => knownWords().has(part))
  const knownOf = (length: number, start: number) => isKnown.slice(start, start + length).filter(Boolean).length
  return parts.some(
    (part, at) =>
      knownOf(MOST_OF_PHRASE, at) === MOST_OF_PHRASE || knownOf(12, at) >= 10 || countWords(part) >= MOST_OF_PHRASE,
  )
}

/**
 * Whether a text that may say anything, like a scanned one or a memo, holds a secret key, a recovery phrase, or most
 * of either. Other texts have many words of phrases as well, but not in a row.
 */
export const holdsSecret = (text: string): boolean => haveKey(text.split(/\W/), PUBLIC) || holdsPhrase(text)
