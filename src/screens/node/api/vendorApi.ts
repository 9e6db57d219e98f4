import { CONSTANT_MINER } from '@/constants/miner'
import type { VendorUser } from '@/services/UserModel'
import { keepOutOfLogs } from '../models/logFilter'
import { getURL, METHOD, type Reply } from './getURL'
import { NodeApiUrls } from './NodeApiUrls'

/** A device as its vendor knows it. */
export interface VendorProduct {
  product_id: string
  product_name?: string
  verify_code?: string
  /** 0: the setup was refused. */
  status?: number
  platform?: string
  is_checkin?: number | string
  [field: string]: unknown
}

export type VendorAccount = Partial<VendorUser> & { access_token?: string }
export type AccountReply = Reply<{ data: VendorAccount }>

const askAccount = async (url: string, fields: object): Promise<AccountReply> => {
  const reply = await getURL<{ data: VendorAccount }>(METHOD.POST, url, fields)
  keepOutOfLogs(reply?.data?.token, reply?.data?.access_token, reply?.data?.refresh_token)
  return reply
}

const isCheckedInNode = ({ platform, is_checkin }: VendorProduct) =>
  !!platform?.includes(CONSTANT_MINER.PRODUCT_TYPE) && Number(is_checkin) === 1

/** The device vendor's account service. It answers {status, data}, with 1 for success. */
export const vendorApi = {
  signUp: (fields: object) => askAccount(NodeApiUrls.SIGN_UP_API, fields),
  signIn: (fields: object) => askAccount(NodeApiUrls.SIGN_IN_API, fields),
  refreshToken: (fields: object) => askAccount(NodeApiUrls.REFRESH_TOKEN_API, fields),
  verifyCode: (query: { verify_code: string }) =>
    getURL<{ data: { product?: VendorProduct } }>(METHOD.GET, NodeApiUrls.VERIFY_CODE_API, query, true),
  updateProduct: (fields: { product_id: string; product_name: string }) =>
    getURL<{ data: Partial<VendorProduct> }>(METHOD.PUT, NodeApiUrls.UPDATE_PRODUCT_API, fields, true),
  removeProduct: (query: object) => getURL(METHOD.DELETE, NodeApiUrls.REMOVE_PRODUCT_API, query, true),
  getProductList: async (onlyCheckedIn = false): Promise<{ status?: number; data: VendorProduct[] }> => {
    const { status, data } = (await getURL(METHOD.GET, NodeApiUrls.PRODUCT_LIST_API, {}, true)) ?? {}
    const products = Array.isArray(data) ? (data as VendorProduct[]) : []
    return { status, data: onlyCheckedIn && status === 1 ? products.filter(isCheckedInNode) : products }
  },
  getSystemPlatform: () => getURL<{ data: { version?: string } }>(METHOD.GET, NodeApiUrls.GET_SYSTEM_APP_API, {}, true),
}
