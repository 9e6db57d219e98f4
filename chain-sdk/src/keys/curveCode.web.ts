/**
 * Loads the curve packages once, on demand, and hands them out synchronously afterwards;
 * `loadCurves` must have succeeded before `curveCode` is called.
 */
type CurveCode = typeof import('./curveCode')

let packages: typeof import('./curvePackages') | undefined

export const loadCurves: CurveCode['loadCurves'] = async () => {
  // The assignment is skipped when the import fails, so a later call tries again.
  packages ??= await import('./curvePackages').catch(() => {
    throw new Error('A part of the wallet could not be loaded. Please check your connection and try again.')
  })
}

export const curveCode: CurveCode['curveCode'] = () => {
  if (!packages) throw new Error('Keys can’t be used before a wallet is open or `loadCurves` has ended.')
  return packages
}
