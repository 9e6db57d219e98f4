import type { DeviceInfo } from '../device'

/** A plain phone; tests may change any of it. */
export const device: { -readonly [K in keyof DeviceInfo]: DeviceInfo[K] } = {
  uniqueId: async () => 'unique-id',
  brand: 'Brand',
  model: 'Model',
  systemVersion: '15',
  hasNotch: false,
  buildNumber: '7',
  os: 'ios',
}
