import dayjs, { type Dayjs } from 'dayjs'
import { apiServiceClient } from '@/services/apiServiceClient'
import { buildUrl } from './getURL'

const pathOf = (DeviceID: string, Version: string) => buildUrl('system/last-update-firmware', { DeviceID, Version })

/** When a device was last told to update to a version; a record without a time counts as "just now". */
export const getLastUpdateFirmwareTime = (deviceId: string, version: string): Promise<Dayjs | null> =>
  apiServiceClient
    .get<{ UpdatedAt?: string } | undefined>(pathOf(deviceId, version))
    .then(record => (record ? dayjs(record.UpdatedAt ?? undefined) : null))
    .catch(() => null)

export const setLastUpdatefirmwareTime = (DeviceID: string, Version: string) =>
  apiServiceClient.post(pathOf(DeviceID, Version), { Version, DeviceID })
