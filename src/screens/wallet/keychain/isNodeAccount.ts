import type { Device } from '@/services/node/Device'

/** The node device, if any, that an account runs. */
export const isNodeAccount = (accountName: string | undefined, devices: readonly Device[]): Device | undefined =>
  devices.find(({ IsShadeNode, AccountName }) => IsShadeNode && AccountName === accountName)
