import { transmissionKeyOf, viewKeyOf, type AccountKeys } from './accountKeys'
import { getPublicKey } from './sign'
import { readKeyText, TextKind } from './text'

export interface KeySet {
  PrivateKey?: number[]
  PaymentAddress?: { Pk: number[]; Tk: number[] }
  ReadonlyKey?: { Pk: number[]; Rk: number[] }
  OTAKey?: { Pk: number[]; OTASecretKey: number[] }
}

/** What a key or address text holds, as lists of byte values. */
export class KeyWallet {
  KeySet: KeySet

  constructor(keySet: KeySet = {}) {
    this.KeySet = keySet
  }

  /**
   * Reads any key or address of the chain; nothing for other texts, it never throws.
   * Only a private key gives a set with `PrivateKey`: test for that before an import.
   */
  static base58CheckDeserialize(text: unknown): KeyWallet | undefined {
    const read = readKeyText(text)
    const [first = new Uint8Array(), second = new Uint8Array()] = read?.parts ?? []
    switch (read?.kind) {
      case TextKind.PRIVATE_KEY:
        return new KeyWallet({ PrivateKey: [...second], PaymentAddress: paymentAddressOf(second) })
      case TextKind.PAYMENT_ADDRESS:
      case TextKind.PAYMENT_ADDRESS_V1:
        return new KeyWallet({ PaymentAddress: { Pk: [...first], Tk: [...second] } })
      case TextKind.READONLY_KEY:
        return new KeyWallet({ ReadonlyKey: { Pk: [...first], Rk: [...second] } })
      case TextKind.OTA_KEY:
        return new KeyWallet({ OTAKey: { Pk: [...first], OTASecretKey: [...second] } })
      default:
        return undefined
    }
  }
}

/** The second half is worked out only when it is read: a search for an address looks at many first halves. */
const paymentAddressOf = (privateKey: Uint8Array, publicKey = getPublicKey(privateKey)) => ({
  Pk: [...publicKey],
  get Tk() {
    return [...transmissionKeyOf(viewKeyOf(privateKey))]
  },
})

/** The key object of an account. */
export const keyWalletOf = ({ privateKey, publicKey }: AccountKeys): KeyWallet =>
  new KeyWallet({ PrivateKey: [...privateKey], PaymentAddress: paymentAddressOf(privateKey, publicKey) })
