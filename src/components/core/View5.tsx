/*
 * Makes a container painted in the palette's `background5`.
 */
import { createView } from './themedView'

const View5 = createView('background5')

export default View5
