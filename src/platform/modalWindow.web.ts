export const WINDOWS_APART = 0

/**
 * The toolkit's windows take the focus only once they have faded in, and give it back as they close. Until then the
 * Enter key would press the button again that led there. What a window itself has focused stays.
 */
export const leaveFocus = (): void => {
  const focused = document.activeElement
  if (focused instanceof HTMLElement && !focused.closest('[aria-modal="true"]')) focused.blur()
}
