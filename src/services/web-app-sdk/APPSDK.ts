import { DATA_NAMES, writeMessage, type PageError } from './vocabulary'

export interface TokenEntry {
  id: string
  symbol?: string
  name?: string
}

export interface TokenInfo extends Partial<TokenEntry> {
  /** In whole coins. */
  balance: number
  /** In base units. */
  nanoBalance?: number
  shadeDecimals?: number
}

export type SendOutcome = { pendingTxId: string } & ({ data: { txId: string } } | { error: PageError })

interface Page {
  postMessage: (text: string, site?: string) => void
}

/**
 * The wallet's half of the bridge: delivers data to the page of one web view. The other half is no part of the app:
 * pages bring it along (`devnet/src/pages/pageScript.ts`).
 */
export class APPSDK {
  constructor(private page: Page | undefined) {}

  sendUpdatePaymentAddress(address: string): void {
    this.send(DATA_NAMES.PAYMENT_ADDRESS, address)
  }

  sendUpdatePublicKey(key: string): void {
    this.send(DATA_NAMES.PUBLIC_KEY, key)
  }

  sendUpdateDeviceId(id: string): void {
    this.send(DATA_NAMES.DEVICE_ID, id)
  }

  sendUpdateTokenInfo(token: TokenInfo): void {
    this.send(DATA_NAMES.TOKEN_INFO, token)
  }

  sendListToken(tokens: readonly TokenEntry[]): void {
    this.send(DATA_NAMES.LIST_TOKEN, tokens)
  }

  /** Goes to the site that asked, and to nobody once another one shows. */
  sendUpdateTxPendingResult(outcome: SendOutcome, site?: string): void {
    this.send(DATA_NAMES.TX_PENDING_RESULT, outcome, site)
  }

  /** Lets go of the page: nothing is delivered any more. */
  resetStore(): void {
    this.page = undefined
  }

  private send(name: string, value: unknown, site?: string): void {
    this.page?.postMessage(writeMessage(name, value), site)
  }
}
