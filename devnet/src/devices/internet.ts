import { blsKeyOfValidatorKey } from 'chain-sdk/protocol'
import type { Realtime } from '../realtime/realtime'
import type { DeviceLogs } from '../services/deviceNetwork'
import { LATEST_FIRMWARE, type Vendor } from '../vendor/vendor'
import type { Internet } from './playedDevice'

/** The services that a device talks to: its vendor, its channel and the maker's log. */
export const playedInternet = (vendor: Vendor, realtime: Realtime, logs: DeviceLogs): Internet => ({
  latestFirmware: LATEST_FIRMWARE,
  checkIn: vendor.checkIn,
  listen: realtime.listen,
  report: ({ qrCode, lanAddress }, { validatorKey }) =>
    logs.report(qrCode, {
      ip: { lan: lanAddress },
      getmininginfo: { Result: { MiningPublickey: blsKeyOfValidatorKey(validatorKey) ?? '' } },
    }),
})
