import isEmpty from 'lodash/isEmpty'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { device } from '@/platform/device'
import { excuteWithTimeout } from '@/utils/async/wait'
import { CommonUtils } from '@/utils/device/CommonUtils'
import { filterForLog, phoneId } from '../models/logFilter'
import { getURL, METHOD } from './getURL'
import { NodeApiUrls } from './NodeApiUrls'

interface LogLine {
  action?: string
  message?: unknown
  rawData?: unknown
}

/** What a device last reported. `description` is JSON text, with the LAN address in `ip.lan`. */
export interface DeviceLog {
  updatedAt?: string
  description?: string
}

const sendLine = async ({ action, message, rawData }: LogLine) => {
  await phoneId() // the filter must know it
  const body = {
    os: `${device.os}-${CONSTANT_CONFIGS.BUILD_VERSION}-${CommonUtils.phoneInfo()}`,
    action: CONSTANT_CONFIGS.isMainnet ? action : `TEST-${action}`,
    message: filterForLog(message),
    rawData: filterForLog(rawData),
  }
  return getURL(METHOD.POST, NodeApiUrls.TRACK_LOG, body, false, false)
}

/** The logs at the maker's device-network service. */
export const logApi = {
  /** Never rejects. Message and data pass the log filter here. */
  trackLog: async (line: LogLine): Promise<{ status: number; data: unknown } | null> => {
    if (!line.action) return null
    const data = await excuteWithTimeout(sendLine(line), 3).catch(() => null)
    return { status: isEmpty(data) ? 0 : 1, data }
  },

  getLog: (qrcode: string) => getURL<{ Data: DeviceLog | null }>(METHOD.GET, NodeApiUrls.GET_LOG, { qrcode }),
}
