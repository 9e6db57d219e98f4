import * as packages from './curvePackages'

/**
 * Brings the curves' code, which a browser fetches apart from its first script; elsewhere it is at hand. A wallet waits
 * for it before it opens, so only who works on keys without any wallet has to.
 */
export const loadCurves = async (): Promise<void> => {}

export const curveCode = (): typeof packages => packages
