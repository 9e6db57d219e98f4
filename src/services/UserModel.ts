/** What the node vendor's account service says of its user; further fields are kept as they come. */
export interface VendorUser {
  email: string
  country: string
  fullname: string
  id: string | number
  /** Access token of the vendor's services. */
  token: string
  phone: string
  user_hash: string
  last_update_task: string
  created_at: string
  birth: string
  city: string
  code: string
  gender: string
  refresh_token?: string
  [field: string]: unknown
}

const DEFAULTS: VendorUser = {
  email: '',
  country: '',
  fullname: '',
  id: '',
  token: '',
  phone: '',
  user_hash: '',
  last_update_task: '',
  created_at: '',
  birth: '',
  city: '',
  code: '',
  gender: 'Male',
}

export class UserModel {
  readonly data: VendorUser

  constructor(fields: Partial<VendorUser> = {}) {
    this.data = { ...DEFAULTS, ...fields }
  }

  static getInstance(fields?: Partial<VendorUser>): UserModel {
    return new UserModel(fields)
  }

  /** The form that is stored. */
  toJSON(): VendorUser {
    return { ...this.data }
  }

  /** The API service's reply to a request for a session token. */
  static parseTokenData<Expired>(reply: { Token: string; Expired: Expired }) {
    return { token: reply.Token, Expired: reply.Expired }
  }

  static parseSubscribeEmailData(record: Record<string, unknown> = {}) {
    return {
      id: record.ID,
      createdAt: record.CreatedAt,
      updatedAt: record.UpdatedAt,
      deletedAt: record.DeletedAt,
      user: record.User,
      userID: record.UserID,
      email: record.Email,
      code: record.Code,
      referralCode: record.ReferralCode,
      referralID: record.ReferralID,
      emailInvite: record.EmailInvite,
    }
  }
}
