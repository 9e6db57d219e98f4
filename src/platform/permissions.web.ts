type Permissions = typeof import('./permissions').permissions

// The location is wanted only for naming and joining networks, and the played ones need no leave; nor does a download.
const state: Permissions['check'] = async name =>
  name.startsWith('location') || name === 'writeStorage' ? 'granted' : 'unavailable'

/** A browser asks by itself when the camera is first used. */
export const permissions: Permissions = { check: state, request: state }
