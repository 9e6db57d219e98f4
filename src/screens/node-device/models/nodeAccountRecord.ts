import { LocalStore } from '@/services/LocalStore'

/** What a setup needs of the node's account. It is stored in the clear, so it holds no key that spends or reads. */
export interface NodeAccountRecord {
  /** The device's code. */
  name: string
  AccountName: string
  PaymentAddress: string
  ValidatorKey: string
}

export const toNodeAccountRecord = (account: Partial<NodeAccountRecord>): NodeAccountRecord => {
  const name = account.name || account.AccountName || ''
  return {
    name,
    AccountName: name,
    PaymentAddress: account.PaymentAddress ?? '',
    ValidatorKey: account.ValidatorKey ?? '',
  }
}

export const hasNodeKeys = (account?: Partial<NodeAccountRecord> | null): boolean =>
  !!account?.PaymentAddress && !!account.ValidatorKey

/** The account of the unfinished setup. Rejects when it can't be read. */
export const readNodeAccount = async (): Promise<NodeAccountRecord> => {
  const text = await LocalStore.strict.getAccountWithQRCode()
  try {
    return toNodeAccountRecord(JSON.parse(text ?? '{}'))
  } catch {
    // The parser's own message quotes the text.
    throw new Error('The keychain of this setup could not be read.')
  }
}
