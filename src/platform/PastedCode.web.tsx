/*
 * Offers a small form that hands over typed or pasted text as if it had been scanned. Enter and
 * the button both end in `submit`, since a button in a form submits it by default.
 */
import { useState, type CSSProperties, type FormEvent } from 'react'

const control = { height: 48, padding: '0 16px', border: 0, borderRadius: 8, font: 'inherit', color: '#FFFFFF' }
const styles = {
  form: { display: 'flex', gap: 8, padding: 16, font: '16px SF-Pro-Display-Regular, system-ui, sans-serif' },
  input: { ...control, flex: 1, minWidth: 0, background: '#404040' },
  button: { ...control, background: '#1A73E8', cursor: 'pointer' },
} satisfies Record<string, CSSProperties>

/** A computer's camera can't see a code on its own screen, so its text may be pasted instead. */
export const PastedCode = ({ onRead }: { onRead: (text: string) => void }) => {
  const [text, setText] = useState('')
  const submit = (event: FormEvent) => {
    // Otherwise the browser would send the form and load the page anew.
    event.preventDefault()
    // Copied text often brings spaces or a line break; blank input is ignored.
    if (text.trim()) onRead(text.trim())
  }
  return (
    <form style={styles.form} onSubmit={submit}>
      <input
        style={styles.input}
        placeholder="Or paste the code"
        aria-label="Text of the QR code"
        autoComplete="off"
        autoCapitalize="off"
        spellCheck={false}
        value={text}
        onChange={event => setText(event.target.value)}
      />
      <button style={styles.button}>Use code</button>
    </form>
  )
}
