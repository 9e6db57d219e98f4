import { createView } from './themedView'

/** A container that stands out from a content sheet, such as a box with a text to copy. */
const View3 = createView('background3')

export default View3
