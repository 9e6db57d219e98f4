import { createText } from './themedText'

/** Small print under a title. */
const Text5 = createText('text5')

export default Text5
