import { createContext, useContext, useLayoutEffect, useRef, useState, type ComponentProps } from 'react'
import { Animated, Modal as NativeModal, StyleSheet } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { useProgress } from '@/components/animations/useProgress'
import { nameWindow, WINDOWS_APART } from '@/platform/modalWindow'
import { frameSize } from '@/platform/screenFrame'
import { uncovered } from '@/platform/seenFirst'

export type ModalWindowProps = Omit<ComponentProps<typeof NativeModal>, 'onShow'>

// Without these the window would stay empty until the system has told its insets.
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...frameSize() },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/** The platform's window above all screens. It lies outside the root's element, so it needs the safe area anew. */
const PlainWindow = ({ children, ...rest }: ComponentProps<typeof NativeModal>) => {
  const { visible = true } = rest
  useLayoutEffect(() => (visible ? uncovered : undefined), [visible])
  return (
    <NativeModal statusBarTranslucent onShow={nameWindow} {...rest}>
      <SafeAreaProvider initialMetrics={metrics}>{children}</SafeAreaProvider>
    </NativeModal>
  )
}

const styles = StyleSheet.create({ content: { flex: 1 } })

const FadingIn = ({ children }: Pick<ModalWindowProps, 'children'>) => (
  <Animated.View style={[styles.content, { opacity: useProgress(250) }]}>{children}</Animated.View>
)

/** The window that iOS shows above the screens, known by its setter, and when one last came or went. */
let shown: unknown
let changedAt = 0
/** A window inside another doesn't wait for that one. */
const InWindow = createContext(false)

/**
 * iOS shows no window beside one that is up or still fading out, and lets none go that is still fading in; the toolkit
 * never asks again. So the system animates none there, the content fades in by itself, and a window opens a little after
 * the one before it has gone.
 */
const LoneWindow = ({ visible = true, animationType, children, ...rest }: ModalWindowProps) => {
  const [isOpen, setOpen] = useState(false)
  const isNested = useContext(InWindow)
  /** Known at once, also to a window that has gone. */
  const isAskedFor = useRef(false)

  useLayoutEffect(() => {
    if (!visible) return undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    const open = () => {
      const pause = shown && !isNested ? WINDOWS_APART : WINDOWS_APART - Math.abs(Date.now() - changedAt)
      if (pause > 0) return void (timer = setTimeout(open, pause))
      changedAt = Date.now()
      isAskedFor.current = true
      setOpen(true)
    }
    open()
    return () => {
      clearTimeout(timer)
      isAskedFor.current = false
      setOpen(false)
      changedAt = Date.now()
      if (shown === setOpen) shown = undefined
    }
  }, [visible, isNested])

  return (
    <PlainWindow
      {...rest}
      visible={visible && isOpen}
      // The system's own ground would show through what fades.
      transparent
      // Only now: one in a screen that lies under another doesn't show, and must hold up no other. Nor must one that was
      // told to go before the system tells this.
      onShow={() => {
        if (isAskedFor.current && !isNested) shown = setOpen
      }}
    >
      <InWindow value>{animationType === 'fade' ? <FadingIn>{children}</FadingIn> : children}</InWindow>
    </PlainWindow>
  )
}

export default WINDOWS_APART ? LoneWindow : PlainWindow
