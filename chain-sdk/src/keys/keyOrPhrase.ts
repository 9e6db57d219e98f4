import { wordlist } from '@scure/bip39/wordlists/english.js'
import { readKeyText, TextKind } from './text'

const LONGEST_WORD = 8

let words: Set<string> | undefined

/** How many words of recovery phrases stand in the text, one after the other, whatever is between them. */
const countWords = (text: string): number => {
  const letters = text.toLowerCase().replace(/[^a-z]/g, '')
  const known = (words ??= new Set(wordlist))
  const most = [0]
  for (let end = 1; end <= letters.length; end++) {
    most[end] = most[end - 1]!
    for (let start = Math.max(0, end - LONGEST_WORD); start < end; start++)
      if (most[start]! >= most[end]! && known.has(letters.slice(start, end))) most[end] = most[start]! + 1
  }
  return most[letters.length]!
}

const isKey = (text: string): boolean => {
  const kind = readKeyText(text)?.kind
  return kind !== undefined && kind !== TextKind.PAYMENT_ADDRESS && kind !== TextKind.PAYMENT_ADDRESS_V1
}

/** Private keys begin with "Dim4". One that lost a sign, or has one too many, is as good as whole: that is soon guessed. */
const MOST_OF_KEY = /Dim4.{36}|\b(im4|Dm4|Di4|Dim|m4)\w{36}/

/** A long address may hold the first signs of a key by chance: one of this chain, or of those like XMR's. */
const isLongAddress = (text: string): boolean => !!readKeyText(text) || /^[48]\w{94}(\w{11})?$/.test(text)

/**
 * Whether a text is a key of the chain other than an address, most of a private key, or a recovery phrase: something
 * that a user can put into a wrong field, and that no service may get.
 */
export const isKeyOrPhrase = (text: string): boolean => {
  const joined = text.replace(/\s/g, '')
  // A back-up copies a key with its name before it.
  const parts = joined.split(/\W/)
  if (parts.some(isKey) || MOST_OF_KEY.test(parts.filter(part => !isLongAddress(part)).join(' '))) return true
  // A phrase is also to be known while it is typed. No address is of small letters alone, or of capitals; in the long
  // ones of other chains a few words stand by chance, and ten in none.
  return countWords(joined) >= (/^.?([a-z]+|[A-Z]+)$/.test(joined) ? 3 : 10)
}
