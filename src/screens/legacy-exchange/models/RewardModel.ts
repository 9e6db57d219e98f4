/**
 * Maps a reply about earnings from liquidity to the app's own field names. Values are copied as
 * they come, without conversion or check, so whatever the reply lacks is undefined in the model.
 */
export interface RewardReply {
  WalletAddress?: string
  Amount1?: number
  Amount2?: number
  TotalAmount?: number
  Token1ID?: string
  Token2ID?: string
  Pair?: string
  BeaconHeight?: number
  BeaconTimeStamp?: number
  InterestRate1?: number
  InterestRate2?: number
}

/** What an account earned with its liquidity in one pool. */
export class RewardModel {
  walletAddress?: string
  amount1?: number
  amount2?: number
  total?: number
  tokenId1?: string
  tokenId2?: string
  pair?: string
  beaconHeight?: number
  beaconTime?: number
  interestRate1?: number
  interestRate2?: number

  constructor(reply: RewardReply = {}) {
    this.walletAddress = reply.WalletAddress
    this.amount1 = reply.Amount1
    this.amount2 = reply.Amount2
    // Taken from the reply and not added up here, so it need not equal the sum of the two amounts.
    this.total = reply.TotalAmount
    this.tokenId1 = reply.Token1ID
    this.tokenId2 = reply.Token2ID
    this.pair = reply.Pair
    this.beaconHeight = reply.BeaconHeight
    this.beaconTime = reply.BeaconTimeStamp
    this.interestRate1 = reply.InterestRate1
    this.interestRate2 = reply.InterestRate2
  }
}
