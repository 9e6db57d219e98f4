import type { AccountWallet } from '../account/AccountWallet'

/** What a recovery phrase is to the outside. It has no private key: it owns nothing and signs nothing. */
export interface MasterInfo {
  /** Key of the account list that a server keeps for the phrase. */
  PublicKeyCheckEncode: string
}

export class MasterAccount {
  /** The wallet's accounts in order. The app edits this list in place. */
  child: AccountWallet[] = []
  private readonly identity: string

  constructor(identity = '') {
    this.identity = identity
  }

  getDeserializeInformation(): MasterInfo {
    return { PublicKeyCheckEncode: this.identity }
  }
}
