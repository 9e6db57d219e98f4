/** Empties the list of nodes, so that the node screen reads it anew. */
export const actionClearListNodes = () => ({ type: '[NODE]ACTION_CLEAR_LIST_NODES' })
