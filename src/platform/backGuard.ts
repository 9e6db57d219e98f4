// Browsers only. An extra history entry keeps the page open when the back button is pressed.

export const isGuarded = (): boolean => (history.state as { backKey?: true } | null)?.backKey === true

export const guard = (): void => {
  if (!isGuarded()) history.pushState({ backKey: true }, '')
}

/** The steps made in a frame stay in the history after it has gone, and each would swallow a press: get above them. */
export const guardAnew = (): void => {
  if (!isGuarded()) return
  history.replaceState(null, '')
  guard()
}
