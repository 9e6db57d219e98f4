/**
 * Plays the clipboard in memory; a refused copy rejects and leaves the earlier text for
 * `readText`.
 */
type Clipboard = typeof import('../clipboard')

export const fakeClipboard = {
  text: '',
  /** The system refuses writes. */
  refuses: false,
}

export const copyText: Clipboard['copyText'] = async text => {
  if (fakeClipboard.refuses) throw new Error('The text could not be copied')
  fakeClipboard.text = text
}

export const readText: Clipboard['readText'] = async () => fakeClipboard.text
