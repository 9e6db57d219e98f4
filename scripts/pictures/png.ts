import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import type { Drawing } from '../../src/components/icons/drawings/pen'

const font = join(__dirname, '../../src/assets/fonts/InterDisplay-Regular.otf')

const boxOf = ({ w, h, box }: Drawing) =>
  (box ?? `0 0 ${w} ${h}`).split(' ').map(Number) as [number, number, number, number]

/** The shapes of a drawing as SVG, fitted whole into the given place. */
export const placed = (drawing: Drawing, x: number, y: number, width: number, height: number) =>
  `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="${boxOf(drawing).join(' ')}">${drawing.shapes
    .map(({ d, fill }) => `<path d="${d}" fill="${fill}"/>`)
    .join('')}</svg>`

const page = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

export const drawingToSvg = (drawing: Drawing) =>
  page(drawing.w, drawing.h, placed(drawing, 0, 0, drawing.w, drawing.h))

export const toPng = (width: number, height: number, content: string) =>
  new Resvg(page(width, height, content), {
    font: { fontFiles: [font], loadSystemFonts: false, defaultFontFamily: 'Inter Display' },
  })
    .render()
    .asPng()

/** A drawing at `density` pixels a point. A fraction of a pixel is rounded up and leaves a free rim. */
export const drawingToPng = (drawing: Drawing, density: number) => {
  const width = drawing.w * density
  const height = drawing.h * density
  const [pixelsX, pixelsY] = [Math.ceil(width), Math.ceil(height)]
  return toPng(pixelsX, pixelsY, placed(drawing, (pixelsX - width) / 2, (pixelsY - height) / 2, width, height))
}
