import { createText } from './themedText'

/** Text in a box of its own, such as one to copy. */
const Text9 = createText('text9')

export default Text9
