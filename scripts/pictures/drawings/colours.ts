import type { Drawing } from '../../../src/components/icons/drawings/pen'

export const BLUE = '#1A73E8'
export const LIGHT_BLUE = '#6BA0FB'
export const GREY = '#9C9C9C'
export const LIGHT_GREY = '#DDDDDD'
export const DARK_GREY = '#757575'
export const GREEN = '#34C759'
export const RED = '#F6465D'
export const ORANGE = '#FF9500'
/** For the pictures that the app tints: only their shape shows. */
export const ANY = '#FFFFFF'

export const picture = (w: number, h: number, fill: string, ...paths: string[]): Drawing => ({
  w,
  h,
  shapes: paths.map(d => ({ d, fill })),
})

/** A drawing at another size, all in one colour where one is given. */
export const redrawn = (drawing: Drawing, w: number, h: number, fill?: string): Drawing => ({
  w,
  h,
  box: drawing.box ?? `0 0 ${drawing.w} ${drawing.h}`,
  shapes: fill ? drawing.shapes.map(({ d }) => ({ d, fill })) : drawing.shapes,
})
