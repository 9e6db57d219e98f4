type Clipboard = typeof import('./clipboard')

const copyBySelection = (text: string): boolean => {
  const area = document.createElement('textarea')
  const focused = document.activeElement
  area.value = text
  area.readOnly = true
  area.style.cssText = 'position:fixed;top:0;left:0;opacity:0'
  // An open dialog takes the focus back from everything outside it.
  const dialog = document.querySelector('[role="dialog"][aria-modal="true"]')
  ;(dialog ?? document.body).append(area)
  area.select()
  try {
    return document.execCommand('copy')
  } finally {
    area.remove()
    if (focused instanceof HTMLElement) focused.focus()
  }
}

export const copyText: Clipboard['copyText'] = async text => {
  // Plain http has no clipboard object; there the older way still works after a tap.
  if (navigator.clipboard) return navigator.clipboard.writeText(text)
  if (!copyBySelection(text)) throw new Error('The browser did not allow copying')
}

export const readText: Clipboard['readText'] = async () => {
  if (!navigator.clipboard?.readText) throw new Error('The browser did not allow reading the clipboard')
  return navigator.clipboard.readText()
}
