// A browser has all that the app's packages expect, except that the toolkit lets the keyboard press
// nothing but buttons: the space key does nothing on a check box, and the Enter key nothing on a link.
const pressedBySpace = ['checkbox', 'combobox', 'menuitem', 'radio', 'switch', 'tab']

const press = (event: KeyboardEvent) => {
  const { key, target } = event
  if (!(target instanceof HTMLElement) || target.matches('input, textarea')) return
  // Held down, it would press a button on and on, and then what a dialog puts in its place.
  if (event.repeat && key === 'Enter') {
    event.preventDefault()
    return event.stopPropagation()
  }
  if (target.matches('a, button')) return
  const role = target.getAttribute('role') ?? ''
  const isPress = key === ' ' ? pressedBySpace.includes(role) : key === 'Enter' && role === 'link'
  if (!isPress) return
  event.preventDefault()
  if (!event.repeat) target.click()
}

// Before the toolkit, which keeps the key to itself.
document.addEventListener('keydown', press, true)

export {}
