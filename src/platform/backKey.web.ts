import { guard, isGuarded } from './backGuard'

// The browser's back button stands for the key. The guard is renewed as long as a handler deals with the press.
const handlers: (() => boolean)[] = []
let listening = false

/** An open modal gets the key alone, as on a phone; the toolkit's modals close on escape. */
const closeModal = (): boolean => {
  if (!document.querySelector('[role="dialog"][aria-modal="true"]')) return false
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }))
  return true
}

const onPop = () => {
  if (isGuarded() || !handlers.length) return
  if (closeModal() || [...handlers].reverse().some(handler => handler())) guard()
  else history.back()
}

export const onBackKey: typeof import('./backKey').onBackKey = handler => {
  if (!listening) {
    listening = true
    window.addEventListener('popstate', onPop)
    // A press that nobody dealt with uses the entry up, and the page stays when the tab has none before it.
    window.addEventListener('click', guard, { capture: true })
    window.addEventListener('keyup', guard, { capture: true })
  }
  guard()
  handlers.push(handler)
  return () => {
    const at = handlers.lastIndexOf(handler)
    if (at >= 0) handlers.splice(at, 1)
  }
}
