/** A coin minted on the Quorlan chain as the API service sends it. */
export interface CustomTokenRow {
  TokenID?: string
  CreatedAt?: string | null
  UpdatedAt?: string | null
  DeletedAt?: string | null
  Image?: string
  IsPrivacy?: boolean
  Name?: string
  Symbol?: string
  UserID?: number
  OwnerAddress?: string
  Description?: string
  ShowOwnerAddress?: boolean | number
  IsOwner?: boolean
  OwnerName?: string
  OwnerEmail?: string
  OwnerWebsite?: string
  /** Total supply. */
  Amount?: number | string
  Verified?: boolean
}

/** A coin minted on the Quorlan chain, with what its owner tells about it. */
export class CustomTokenModel {
  id?: string
  tokenID?: string
  createdAt?: string | null
  updatedAt?: string | null
  deletedAt?: string | null
  /** Address of the logo. */
  image?: string
  isPrivacy?: boolean
  name?: string
  symbol?: string
  userID?: number
  ownerAddress?: string
  description?: string
  showOwnerAddress: boolean
  isOwner?: boolean
  ownerName?: string
  ownerEmail?: string
  ownerWebsite?: string
  totalSupply?: number | string
  verified: boolean
  /** The account's balance, which this service doesn't know. */
  amount = 0

  constructor(row?: CustomTokenRow | null) {
    const entry = row ?? {}
    this.id = entry.TokenID
    this.tokenID = entry.TokenID
    this.createdAt = entry.CreatedAt
    this.updatedAt = entry.UpdatedAt
    this.deletedAt = entry.DeletedAt
    this.image = entry.Image
    this.isPrivacy = entry.IsPrivacy
    this.name = entry.Name
    this.symbol = entry.Symbol
    this.userID = entry.UserID
    this.ownerAddress = entry.OwnerAddress
    this.description = entry.Description
    this.showOwnerAddress = !!entry.ShowOwnerAddress
    this.isOwner = entry.IsOwner
    this.ownerName = entry.OwnerName
    this.ownerEmail = entry.OwnerEmail
    this.ownerWebsite = entry.OwnerWebsite
    this.totalSupply = entry.Amount
    this.verified = entry.Verified ?? false
  }
}
