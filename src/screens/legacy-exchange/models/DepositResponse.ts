export interface DepositReply {
  WalletAddress?: string
  DepositID?: number | string
}

/** Where the service expects a deposit, and the id under which it knows it. */
export class DepositResponse {
  walletAddress?: string
  depositId?: number | string

  constructor(reply: DepositReply = {}) {
    this.walletAddress = reply.WalletAddress
    this.depositId = reply.DepositID
  }
}
