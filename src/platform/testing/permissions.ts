import type { PermissionName, PermissionResult } from '../permissions'

export const fakePermissions = {
  /** State of each permission; "denied" for those not named. */
  state: {} as Partial<Record<PermissionName, PermissionResult>>,
  /** What the user answers when asked. */
  answer: 'granted' as PermissionResult,
  requested: [] as PermissionName[],
}

export const permissions: typeof import('../permissions').permissions = {
  check: async name => fakePermissions.state[name] ?? 'denied',
  request: async name => {
    fakePermissions.requested.push(name)
    fakePermissions.state[name] = fakePermissions.answer
    return fakePermissions.answer
  },
}
