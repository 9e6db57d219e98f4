import { CONSTANT_CONFIGS } from '@/constants/configs'
import { cachePromise, KEYS } from '@/services/memoryCache'
import type { Device } from '@/services/node/Device'
import { createDeviceNetworkClient, deviceNetworkClient } from './deviceNetworkClient'

/** The devices' logs lie with the main network's service, whichever network is selected. */
export const deviceNetworkDataClient = createDeviceNetworkClient(CONSTANT_CONFIGS.API_BASE_URL3, 'Data')

/** What a device says of itself in its log. */
export interface DeviceDescription {
  ip?: { lan?: string }
  getmininginfo?: { Result?: { MiningPublickey?: string } }
}

/** The older exchange's pools and shares. */
export const getSDXState = <State = Record<string, unknown>>() =>
  cachePromise(KEYS.SDXSTATE, () =>
    deviceNetworkClient.post<State>('/chain', { jsonrpc: '1.0', method: 'getsdxstate', params: [], id: 1 }),
  )

/** A fee in base units of the native coin, expressed in a token. */
export const convertQIVFeeToTokenFee = ({ qivAmount, tokenId }: { qivAmount: number; tokenId: string }) =>
  deviceNetworkClient.get<number>('/chain/estimateFee', { params: { Qiv: qivAmount, TokenID: tokenId } })

/** A device's last report. Rejects when its description is no JSON. */
export const getShadeNodeBackLog = async ({ QRCode }: Pick<Device, 'QRCode'>) => {
  if (!QRCode) return null
  const log = await deviceNetworkDataClient.get<{ updatedAt?: string; description?: string } | null>(
    `/device?qrcode=${encodeURIComponent(QRCode)}`,
  )
  return { ...log, description: (JSON.parse(log?.description || '{}') ?? {}) as DeviceDescription }
}
