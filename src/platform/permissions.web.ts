type Permissions = typeof import('./permissions').permissions

const unavailable = async () => 'unavailable' as const

/** A browser asks by itself when the camera or the place is first used. */
export const permissions: Permissions = { check: unavailable, request: unavailable }
