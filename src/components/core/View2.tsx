import { createView } from './themedView'

/** A container in the colour of the page behind the content sheets. */
const View2 = createView('background2')

export default View2
