/** The tests run as on iOS; only that of the windows themselves waits between two. */
export const WINDOWS_APART = 0

export const leaveFocus = (): void => {}
