import { newMnemonic } from 'chain-sdk'

/** A new recovery phrase: 12 words with single spaces between them. */
export const generateNewMnemonic = (): string => newMnemonic()
