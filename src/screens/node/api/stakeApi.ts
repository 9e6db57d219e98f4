import isEmpty from 'lodash/isEmpty'
import { isKeyOrPhrase } from 'chain-sdk'
import { MESSAGES } from '@/constants/messages'
import { CustomError, ErrorCode, ExHandler } from '@/errors'
import { apiServiceClient } from '@/services/apiServiceClient'
import { tellApiService } from '@/services/tellApiService'
import { withdrawKeyPlaceholder } from '@/settings'
import { keepOutOfLogs } from '../models/logFilter'
import { buildUrl } from './getURL'

/** The stake that the maker lays down for a device. */
export interface StakeRecord {
  ProductID?: string
  /** 2: staked. */
  Status?: number
  PaymentAddress?: string
  StakerAddress?: string
  Commission?: number
  [field: string]: unknown
}

export interface QrCodeInfo {
  ProductID: string
  PaymentAddress: string
  StakerAddress: string
  ValidatorKey: string
  Commission: number
}

export interface HotspotInfo {
  Status?: boolean
  WifiName?: string
}

interface StakeRequest {
  ProductID?: string
  ValidatorKey?: string
  qrCodeDeviceId?: string
  PaymentAddress?: string
}

/** With status 0, `data` is a sentence for the user when the request failed, else the service's answer. */
type Checked<Result> = { status: 1; data: Result } | { status: 0; data: unknown }

const need = (value: unknown, name: string): void => {
  if (!value) throw new Error(`Missing ${name}`)
}

/** Said of a code for whose refusal the service gave no reason. */
export const CODE_REFUSED = 'QR-Code is invalid. Please try again'
/** Said where the service gave no answer that tells good codes from others. */
export const CODE_NOT_CONFIRMED = 'The code could not be confirmed. Please check your connection and scan it again.'

const checkCode = async <Result>(
  path: string,
  QRCode: string | undefined,
  isGood: (result: Result | undefined) => boolean,
): Promise<Checked<Result>> => {
  need(QRCode, 'QRCode')
  if (isKeyOrPhrase(String(QRCode))) return { status: 0, data: MESSAGES.KEY_OR_PHRASE }
  try {
    const data = await apiServiceClient.post<Result>(path, { QRCode })
    return isGood(data) ? { status: 1, data } : { status: 0, data }
  } catch (error) {
    return { status: 0, data: new ExHandler(error, CODE_NOT_CONFIRMED).message }
  }
}

/** What the API service knows of devices: their QR codes, funded stakes and rewards. */
export const stakeApi = {
  requestStake: async ({ ProductID, ValidatorKey, qrCodeDeviceId, PaymentAddress }: StakeRequest) => {
    need(PaymentAddress, 'paymentAddress')
    need(ProductID, 'ProductID')
    need(qrCodeDeviceId, 'qrCodeDeviceId')
    need(ValidatorKey, 'ValidatorKey')
    keepOutOfLogs(ValidatorKey)
    const body = { ProductID, ValidatorKey, QRCode: qrCodeDeviceId, PaymentAddress }
    const data = await apiServiceClient.post<StakeRecord | undefined>('pool/request-stake', body)
    return { status: isEmpty(data) ? 0 : 1, data }
  },

  fetchInfoNodeStake: ({ PaymentAddress }: { PaymentAddress: string }) =>
    apiServiceClient.get<StakeRecord | undefined>(buildUrl('pool/request-stake', { PaymentAddress })),

  /** `Status` 1: a withdrawal is pending. */
  getRequestWithdraw: (PaymentAddress: string) =>
    apiServiceClient.get<{ Status?: number } | undefined>(buildUrl('pool/request-withdraw', { PaymentAddress })),

  requestWithdraw: async (node: { ProductID: string; QRCode: string; PaymentAddress: string }): Promise<unknown> => {
    const { ProductID, QRCode, PaymentAddress } = node
    try {
      const body = { ProductID, ValidatorKey: withdrawKeyPlaceholder, QRCode, PaymentAddress }
      return await tellApiService('pool/request-withdraw', body)
    } catch (error) {
      // The service refuses without a word while an earlier withdrawal is under way.
      throw (error as Error).message === 'Unknown error' ? new CustomError(ErrorCode.node_pending_withdrawal) : error
    }
  },

  getInfoByQrCode: async (QRCode: string) => {
    if (isKeyOrPhrase(QRCode)) throw new Error(MESSAGES.KEY_OR_PHRASE)
    return apiServiceClient.post<QrCodeInfo | undefined>('pool/qr-code-get', { QRCode })
  },

  qrCodeCheck: ({ QRCode }: { QRCode?: string }) =>
    checkCode<boolean>('pool/qr-code-check', QRCode, result => result === true),

  qrCodeCheckGetWifi: ({ QRCode }: { QRCode?: string }) =>
    checkCode<HotspotInfo>('stake/qr-code-check-get-wifi', QRCode, result => result?.Status === true),

  /** The name of the device's hotspot. */
  qrCodeGetWifi: async ({ QRCode }: { QRCode?: string }): Promise<string | undefined> => {
    need(QRCode, 'QRCode')
    return (await apiServiceClient.post<HotspotInfo | undefined>('stake/qr-code-get-wifi', { QRCode }))?.WifiName
  },

  airdrop1: async ({ WalletAddress }: { WalletAddress?: string }) => {
    need(WalletAddress, 'WalletAddress')
    const body = { WalletAddress, shadeDexWalletAddress: 'null' }
    const result = await apiServiceClient.post('auth/airdrop1', body).catch(() => false)
    return { status: result ? 1 : 0, data: result ?? false }
  },
}

export const unstakeShadeNode = (node: { productId: string; qrCode: string; paymentAddress?: string }) =>
  tellApiService('pool/request-unstake', {
    ProductID: node.productId,
    QRCode: node.qrCode,
    PaymentAddress: node.paymentAddress,
  })

/** 0 when the service can't tell. */
export const getUnstakeShadeNodeStatus = ({ paymentAddress }: { paymentAddress: string }): Promise<number> =>
  apiServiceClient
    .get<{ Status: number }>(buildUrl('pool/request-unstake', { PaymentAddress: paymentAddress }))
    .then(({ Status }) => Status)
    .catch(() => 0)
