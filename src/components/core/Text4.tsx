import { createText } from './themedText'

/** Values and labels of inputs. */
const Text4 = createText('text4')

export default Text4
