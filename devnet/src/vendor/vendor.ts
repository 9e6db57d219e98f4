import { createHash, randomBytes } from 'node:crypto'
import type { Records } from '../store/records'

export const LATEST_FIRMWARE = '1.1.0'

export interface VendorUser {
  id: number
  email: string
  passwordHash: string
  createdAt: number
  token: string
  refreshToken: string
}

export interface Product {
  product_id: string
  product_name: string
  verify_code: string
  user_id: number
  /** 0: the setup was refused */
  status: 0 | 1
  platform: 'MINER'
  product_type: 'MINER'
  is_checkin: 0 | 1
}

export interface CheckIn {
  /** of the user, as the phone handed it to the device */
  token: string
  verifyCode: string
  productId: string
  name: string
  refused: boolean
}

export type Vendor = ReturnType<typeof openVendor>

const newToken = () => randomBytes(24).toString('hex')
const hashOf = (email: string, password: string) => createHash('sha256').update(`${email} ${password}`).digest('hex')

/** The accounts at the node devices' vendor, and the devices that have checked in to them. */
export const openVendor = (records: Records, now: () => number) => {
  const users = records.table<VendorUser>('vendorUsers')
  const products = records.table<Product>('vendorProducts')

  const keep = (user: VendorUser) => {
    users.set(user.email, user)
    return user
  }
  const byToken = (token: string) => users.values().find(user => user.token === token)

  return {
    products,
    byToken,
    /** Nothing when the e-mail is known. */
    signUp: (email: string, password: string): VendorUser | undefined => {
      if (users.get(email)) return undefined
      const tokens = { token: newToken(), refreshToken: newToken() }
      const id = users.values().length + 1
      return keep({ id, email, passwordHash: hashOf(email, password), createdAt: now(), ...tokens })
    },
    signIn: (email: string, password: string): VendorUser | undefined => {
      const user = users.get(email)
      return user?.passwordHash === hashOf(email, password) ? user : undefined
    },
    /** The user with the access token that holds now. */
    byRefreshToken: (token: string) => users.values().find(user => user.refreshToken === token),
    /** Every access token given so far is refused; the refresh tokens still work. */
    expireTokens: () => users.values().forEach(user => keep({ ...user, token: newToken() })),
    /** A device reports that it has reached the internet. With a token that nobody holds, nothing happens. */
    checkIn: ({ token, verifyCode, productId, name, refused }: CheckIn): void => {
      const user = byToken(token)
      if (!user) return
      products.set(productId, {
        product_id: productId,
        product_name: name,
        verify_code: verifyCode,
        user_id: user.id,
        status: refused ? 0 : 1,
        platform: 'MINER',
        product_type: 'MINER',
        is_checkin: refused ? 0 : 1,
      })
    },
  }
}
