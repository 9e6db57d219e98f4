import { createView } from './themedView'

export type { ViewProps } from './themedView'

/** The container of most layouts. It paints nothing, except a content sheet (`borderTop`). */
const View = createView()

export default View
