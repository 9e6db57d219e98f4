import { createView } from './themedView'

/** A container in the colour of the content sheets. */
const View4 = createView('background1')

export default View4
