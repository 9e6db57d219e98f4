import { createText } from './themedText'

/** Descriptions, statuses and labels: dimmer than `Text`. */
const Text3 = createText('text6')

export default Text3
