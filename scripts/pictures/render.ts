/**
 * Draws every picture of the app from its plain data: `npm run pictures`.
 * `npm run pictures -- --sheet FILE [NAMES]` puts them and all icons on one page instead, to look at.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { logo } from '../../src/components/icons/drawings/logo'
import { appPictures } from './drawings/app'
import { pictures } from './pictures'
import { drawingToPng, drawingToSvg } from './png'
import { contactSheet } from './sheet'

const images = join(__dirname, '../../src/assets/images')

const write = (file: string, png: Buffer | string) => {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, png)
}

const [option, file, names] = process.argv.slice(2)

if (option === '--sheet' && file) {
  write(file, contactSheet(names))
} else {
  for (const [name, drawing] of Object.entries(pictures)) {
    for (const [mark, density] of [
      ['', 1],
      ['@2x', 2],
      ['@3x', 3],
    ] as const) {
      write(join(images, `${name}${mark}.png`), drawingToPng(drawing, density))
    }
  }
  for (const [name, drawing] of Object.entries(appPictures))
    write(join(images, `${name}.png`), drawingToPng(drawing, 1))
  // A browser shows it while the app is on its way.
  write(join(__dirname, '../../public/launch.svg'), drawingToSvg(logo))
}
