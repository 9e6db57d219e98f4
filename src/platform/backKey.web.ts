// The browser's back button stands for the key. An extra history entry keeps the page open when
// the button is pressed; it is renewed as long as a handler deals with the press.
const handlers: (() => boolean)[] = []
const isGuard = (state: unknown) => (state as { backKey?: true } | null)?.backKey === true
let listening = false

const guard = () => {
  if (!isGuard(history.state)) history.pushState({ backKey: true }, '')
}

/** An open modal gets the key alone, as on a phone; the toolkit's modals close on escape. */
const closeModal = (): boolean => {
  if (!document.querySelector('[role="dialog"][aria-modal="true"]')) return false
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }))
  return true
}

const onPop = () => {
  if (isGuard(history.state) || !handlers.length) return
  if (closeModal() || [...handlers].reverse().some(handler => handler())) guard()
  else history.back()
}

export const onBackKey: typeof import('./backKey').onBackKey = handler => {
  if (!listening) {
    listening = true
    window.addEventListener('popstate', onPop)
  }
  guard()
  handlers.push(handler)
  return () => {
    const at = handlers.lastIndexOf(handler)
    if (at >= 0) handlers.splice(at, 1)
  }
}
