import { ErrorNumber, SdkError } from '../errors'
import type { AccountKeyTexts } from '../keys/accountKeys'
import type { PhraseKeys } from './phraseKeys'

export interface StoredAccount {
  name: string
  keys: AccountKeyTexts
  /** Imported by private key: the wallet's phrase doesn't derive it. */
  imported?: boolean
}

/** Content of a wallet's entry, before encryption. It holds everything that is slow to derive. */
export interface WalletFile {
  version: 1
  mnemonic: string
  phraseKeys: PhraseKeys
  accounts: StoredAccount[]
}

export const writeWalletFile = (file: WalletFile): string => JSON.stringify(file)

export const readWalletFile = (text: string): WalletFile => {
  const file: WalletFile = JSON.parse(text)
  if (file.version !== 1) {
    const message = 'The stored wallet was written by a newer version of this app. Please update the app.'
    throw new SdkError(ErrorNumber.WALLET_STORAGE, message, { detail: 'other' })
  }
  return file
}
