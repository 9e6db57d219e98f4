import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'
import { accountKeys, publicKeyText, type AccountKeys } from '../keys/accountKeys'
import { childNode, deriveNode, type KeyNode } from '../keys/derivation'
import { phraseToSeed } from '../keys/phrase'
import { getPublicKey } from '../keys/sign'

/** What a phrase derives, ready for use: the wallet file keeps it, since the way from the phrase is slow on a phone. */
export interface PhraseKeys {
  /** Parent of all accounts: key and chain code, 128 hex digits. */
  accounts: string
  /** Names the phrase to the server that keeps its list of accounts. It owns no coins. */
  identity: string
}

const PURPOSE = 44
/** The letters QIV as a number. */
const COIN = 0x514956
const ACCOUNTS = 0
const IDENTITY = 1

export const phraseKeys = async (phrase: string): Promise<PhraseKeys> => {
  const coin = deriveNode(await phraseToSeed(phrase), [PURPOSE, COIN])
  const accounts = childNode(coin, ACCOUNTS)
  return {
    accounts: bytesToHex(accounts.key) + bytesToHex(accounts.chainCode),
    identity: publicKeyText(getPublicKey(childNode(coin, IDENTITY).key)),
  }
}

const accountsNode = ({ accounts }: PhraseKeys): KeyNode => ({
  key: hexToBytes(accounts.slice(0, 64)),
  chainCode: hexToBytes(accounts.slice(64)),
})

/** Account `id` of the phrase: the same on every device. */
export const deriveAccount = (keys: PhraseKeys, id: number): AccountKeys =>
  accountKeys(childNode(accountsNode(keys), id).key, id)

/** Whether the phrase derives this private key as its account `id`. */
export const derives = (keys: PhraseKeys, { id, privateKey }: { id: number; privateKey: Uint8Array }): boolean =>
  bytesToHex(childNode(accountsNode(keys), id).key) === bytesToHex(privateKey)
