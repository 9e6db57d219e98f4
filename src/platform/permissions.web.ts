type Permissions = typeof import('./permissions').permissions

// The location is wanted only for naming and joining networks, and the played ones need no leave.
const state: Permissions['check'] = async name => (name.startsWith('location') ? 'granted' : 'unavailable')

/** A browser asks by itself when the camera is first used. */
export const permissions: Permissions = { check: state, request: state }
