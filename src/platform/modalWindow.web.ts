export const WINDOWS_APART = 0

/**
 * The toolkit's windows take the focus only once they have faded in, and give it back as they close. Until then the
 * Enter key would press the button again that led there. What a window itself has focused stays.
 */
export const leaveFocus = (): void => {
  const focused = document.activeElement
  if (focused instanceof HTMLElement && !focused.closest('[aria-modal="true"]')) focused.blur()
}

let names = 0

/**
 * Gives the window that has just opened the name that a screen reader tells, unless it brings one: its first words
 * outside a control, as a rule its title; "0%" are none. Without such a text it offers a choice.
 */
export const nameWindow = (): void => {
  const opened = [...document.querySelectorAll('[aria-modal="true"]')].at(-1)
  if (!opened || opened.hasAttribute('aria-label')) return
  const texts = document.createTreeWalker(opened, NodeFilter.SHOW_TEXT)
  while (texts.nextNode()) {
    const line = texts.currentNode.parentElement!
    if (!/\p{L}/u.test(texts.currentNode.textContent!) || line.closest('button, [tabindex="0"]')) continue
    line.id ||= `window-name-${++names}`
    return opened.setAttribute('aria-labelledby', line.id)
  }
  opened.setAttribute('aria-label', 'Options')
}
