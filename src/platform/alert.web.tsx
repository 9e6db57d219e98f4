/*
 * Keeps a queue of dialogs outside React and draws the first of them in a modal. `alert` adds to
 * the end through `change`, which tells the listeners, and the mounted host reads the head again.
 * An answer or a dismissal takes the head away before its callback runs, so the next dialog shows
 * by itself. Until a host is mounted, dialogs wait in the queue.
 */
import { useSyncExternalStore, type ComponentProps } from 'react'
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native'
import type { AlertButton, AlertOptions } from './alert'
import { uncovered, useSeenFirst } from './seenFirst'

type Alert = typeof import('./alert')
type Fonts = ComponentProps<Alert['AlertHost']>['fonts']

interface Dialog {
  id: number
  title: string
  message?: string
  buttons: AlertButton[]
  options: AlertOptions
}

/** Dialogs that wait for an answer; the first one shows. */
let waiting: readonly Dialog[] = []
let count = 0
const listeners = new Set<() => void>()

/**
 * Puts a new array in place and leaves the old one as it was. A shorter queue means that a dialog
 * went, and `uncovered` runs before the listeners hear of what comes next.
 */
const change = (next: readonly Dialog[]) => {
  if (next.length < waiting.length) uncovered()
  waiting = next
  listeners.forEach(listener => listener())
}

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/**
 * An empty list of buttons counts as none. With no options the dialog isn't cancelable, so a tap
 * on the shade does nothing.
 */
export const alert: Alert['alert'] = (title, message, buttons, options = {}) =>
  change([...waiting, { id: ++count, title, message, options, buttons: buttons?.length ? buttons : [{ text: 'OK' }] }])

interface AnswerProps extends AlertButton {
  fonts: Fonts
  isHalf: boolean
}

const Answer = ({ text = 'OK', style, onPress, fonts, isHalf }: AnswerProps) => (
  <Pressable
    role="button"
    onPress={useSeenFirst(true, onPress)}
    style={({ pressed }) => [styles.button, isHalf && styles.half, pressed && styles.pressed]}
  >
    <Text
      style={[
        styles.label,
        { fontFamily: style === 'cancel' ? fonts.regular : fonts.medium },
        style === 'destructive' && styles.destructive,
      ]}
    >
      {text}
    </Text>
  </Pressable>
)

/** A screen reader starts at the dialog, and the keyboard at its first button. */
const focus = (card: View | null) => card?.focus()

export const AlertHost: Alert['AlertHost'] = ({ fonts }) => {
  // The snapshot is the head itself, so a dialog added behind it draws nothing anew: from [A] to
  // [A, B] it is still A.
  const dialog = useSyncExternalStore(subscribe, () => waiting[0])
  if (!dialog) return null
  const { id, title, message, buttons, options } = dialog

  // The dialog leaves first, since `onPress` may ask something itself: answering A in [A, B] gives
  // [B], and a question C from the callback makes [B, C].
  const press = (button: AlertButton) => {
    change(waiting.slice(1))
    button.onPress?.()
  }
  const dismiss = () => {
    if (!options.cancelable) return
    change(waiting.slice(1))
    options.onDismiss?.()
  }
  // The escape key answers as the dismissing button does.
  const escape = () => {
    // Without such a button, a dialog that isn't cancelable stays open.
    const cancel = buttons.find(button => button.style === 'cancel')
    if (cancel) press(cancel)
    else dismiss()
  }

  // The card is keyed by the dialog's id, so the next dialog mounts a new one and `focus` runs
  // again. React wouldn't call that unchanged function for a card it kept.
  return (
    <Modal transparent visible onRequestClose={escape} aria-label={title}>
      <Pressable style={styles.shade} onPress={dismiss} accessible={false} tabIndex={-1} />
      <View style={styles.place} pointerEvents="box-none">
        <View key={id} ref={focus} tabIndex={-1} style={styles.card} role="alertdialog" aria-label={title}>
          <Text style={[styles.title, { fontFamily: fonts.medium }]}>{title}</Text>
          {!!message && <Text style={[styles.message, { fontFamily: fonts.regular }]}>{message}</Text>}
          <View style={buttons.length === 2 && styles.row}>
            {buttons.map((button, index) => (
              <Answer
                key={index}
                {...button}
                fonts={fonts}
                isHalf={buttons.length === 2}
                onPress={() => press(button)}
              />
            ))}
          </View>
        </View>
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  card: {
    width: '100%',
    maxWidth: 300,
    borderRadius: 13,
    overflow: 'hidden',
    outlineStyle: 'solid',
    outlineWidth: 0,
    backgroundColor: '#303030',
  },
  title: {
    marginTop: 20,
    marginHorizontal: 16,
    textAlign: 'center',
    fontSize: 17,
    color: '#FFFFFF',
  },
  message: { marginTop: 6, marginHorizontal: 16, textAlign: 'center', fontSize: 14, lineHeight: 19, color: '#C0C0C0' },
  row: { flexDirection: 'row' },
  button: { marginTop: 16, paddingVertical: 13, borderTopWidth: 1, borderColor: '#484848', alignItems: 'center' },
  half: { flex: 1 },
  pressed: { backgroundColor: '#404040' },
  label: { fontSize: 16, color: '#6FA8FF' },
  destructive: { color: '#FF6B81' },
})
