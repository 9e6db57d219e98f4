import type { ComponentType } from 'react'
import type { ScreenLoader } from './lazyScreen'

/**
 * The screens of one feature, by the names that its `screens.ts` exports. They come as one script with the first that
 * is opened; from then on each is drawn at once.
 */
export const feature = <Screens extends { [Name in keyof Screens]: ComponentType }>(load: () => Promise<Screens>) => {
  let loaded: Screens | undefined
  return (name: keyof Screens): ScreenLoader =>
    Object.assign(async () => ({ default: (loaded ??= await load())[name] }), { atHand: () => loaded?.[name] })
}

/** A screen that came with the script that names it. */
export const atHand = (Screen: ComponentType): ScreenLoader =>
  Object.assign(async () => ({ default: Screen }), { atHand: () => Screen })
