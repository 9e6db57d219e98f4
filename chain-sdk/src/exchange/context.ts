import type { AccountWallet } from '../account/AccountWallet'
import { ErrorNumber, SdkError } from '../errors'
import type { SdkStorage } from '../storage'
import { TradeService } from './TradeService'

/** What the client was set up with. Every subject's functions take it first. */
export class ExchangeContext {
  service = new TradeService('')
  given: { account?: AccountWallet; storage?: SdkStorage } = {}

  get account(): AccountWallet {
    return this.given.account ?? invalid('The exchange client has no account.')
  }

  get storage(): SdkStorage {
    return this.given.storage ?? invalid('The exchange client has no storage yet.')
  }

  /** Storage key of something that the account keeps on this network. */
  keyOf(what: string): string {
    return `$${what}-${this.account.network}-${this.account.getSignPublicKeyEncode()}`
  }
}

/** Refuses a call, in a sentence, before anything is paid. */
export function invalid(message: string): never {
  throw new SdkError(ErrorNumber.INVALID_ARGUMENT, message)
}
