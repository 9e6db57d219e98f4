import { logo } from '../../src/components/icons/drawings/logo'
import type { Drawing } from '../../src/components/icons/drawings/pen'
import { GREY, redrawn } from './drawings/colours'
import { icons } from './drawings/icons'
import { illustrations } from './drawings/illustrations'
import { node } from './drawings/node'

/** Every picture of src/assets/images in its drawn size; rendered at one, two and three pixels a point. */
export const pictures: Record<string, Drawing> = {
  ...icons,
  ...illustrations,
  ...node,
  'node/qr_small': redrawn(icons['icons/qr_code']!, 30, 30, GREY),
  'new-icons/quorlan': logo,
}
