const handlers: (() => boolean)[] = []

/** Presses the hardware back key; tells whether a handler dealt with it. */
export const pressBackKey = (): boolean => [...handlers].reverse().some(handler => handler())

export const onBackKey: typeof import('../backKey').onBackKey = handler => {
  handlers.push(handler)
  return () => {
    const at = handlers.lastIndexOf(handler)
    if (at >= 0) handlers.splice(at, 1)
  }
}
