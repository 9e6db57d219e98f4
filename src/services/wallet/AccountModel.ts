import type { AccountInfo } from 'chain-sdk'

/** A row of a wallet's listing, or an account as the chain library writes it out. */
export type AccountSource = Partial<AccountInfo> & { name?: string; value?: number | null }

/** The app's copy of one account. It holds the private key: its JSON text must never be logged or stored in the clear. */
export class AccountModel {
  name?: string
  /** QIV balance in base units: absent until it is loaded, null after a failed load. */
  value?: number | null
  PaymentAddress?: string
  ReadonlyKey?: string
  PrivateKey?: string
  PublicKey?: string
  PublicKeyCheckEncode?: string
  /** Decimal byte values joined by commas. */
  PublicKeyBytes?: string
  BLSPublicKey?: string
  ValidatorKey?: string
  OTAKey?: string
  /** In the old format, which no longer receives. */
  PaymentAddressV1?: string
  /** Number of the account in its keychain; 0 is one. */
  ID?: number
  accountName?: string

  constructor(source: AccountSource = {}) {
    this.name = source.AccountName
    this.value = source.value
    this.PaymentAddress = source.PaymentAddress
    this.ReadonlyKey = source.ReadonlyKey
    this.PrivateKey = source.PrivateKey
    this.PublicKey = source.PublicKey
    this.PublicKeyCheckEncode = source.PublicKeyCheckEncode
    this.PublicKeyBytes = source.PublicKeyBytes
    this.BLSPublicKey = source.BLSPublicKey
    this.ValidatorKey = source.ValidatorKey
    this.OTAKey = source.OTAKey
    this.PaymentAddressV1 = source.PaymentAddressV1
    this.ID = source.ID
    this.accountName = source.AccountName || source.name
  }

  toJSON() {
    return {
      name: this.name,
      AccountName: this.name,
      value: this.value,
      PaymentAddress: this.PaymentAddress,
      ReadonlyKey: this.ReadonlyKey,
      PrivateKey: this.PrivateKey,
      PublicKey: this.PublicKey,
      PublicKeyCheckEncode: this.PublicKeyCheckEncode,
      PublicKeyBytes: this.PublicKeyBytes,
      BLSPublicKey: this.BLSPublicKey,
      ValidatorKey: this.ValidatorKey,
      PaymentAddressV1: this.PaymentAddressV1,
    }
  }
}
