/** iOS drops a window that opens while another one fades out, and the app isn't told. */
export const isAlwaysShown = false

/** Takes the keyboard from what lies under a window that opens. A phone does that by itself. */
export const leaveFocus = (): void => {}
