import { useRef, type PropsWithChildren, type SyntheticEvent } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import type { RefreshControlProps } from './RefreshControl'

const PULL = 70

const styles = StyleSheet.create({
  spinner: { position: 'absolute', top: 12, alignSelf: 'center', padding: 6, borderRadius: 20, zIndex: 1 },
})

const heightOf = (event: MouseEvent | TouchEvent): number =>
  'changedTouches' in event ? (event.changedTouches[0]?.clientY ?? 0) : event.clientY

/**
 * Browsers have no pull to refresh of their own. The scroll view hands itself in as the child;
 * pulling it down from its top, by finger or mouse, refreshes on release.
 */
export const RefreshControl = ({
  refreshing,
  onRefresh,
  enabled = true,
  tintColor,
  progressBackgroundColor,
  children,
}: PropsWithChildren<RefreshControlProps>) => {
  const lastPull = useRef<AbortController | undefined>(undefined)

  const pull = ({ currentTarget, nativeEvent }: SyntheticEvent<Element, MouseEvent | TouchEvent>) => {
    // The system may have taken a touch away without an end.
    lastPull.current?.abort()
    const isAtTop = !currentTarget.firstElementChild?.scrollTop
    if (!enabled || refreshing || !isAtTop) return
    const from = heightOf(nativeEvent)
    const release = (event: MouseEvent | TouchEvent) => {
      if (heightOf(event) - from <= PULL) return
      // The mouse marked the texts that it passed.
      getSelection()?.removeAllRanges()
      onRefresh?.()
    }
    // The mouse may let go outside the list.
    const end = nativeEvent.type === 'pointerdown' ? 'pointerup' : 'touchend'
    lastPull.current = new AbortController()
    window.addEventListener(end, release, { once: true, signal: lastPull.current.signal })
  }

  return (
    <>
      {/* A disabled button swallows mouse events, not the pointer's. A finger's pointer is lost once the list scrolls. */}
      <div
        style={{ display: 'contents' }}
        onPointerDown={pull}
        onTouchStart={pull}
        // The browser would carry a picture away, and the mouse would never let go.
        onDragStart={event => event.preventDefault()}
      >
        {children}
      </div>
      {refreshing && (
        <View pointerEvents="none" style={[styles.spinner, { backgroundColor: progressBackgroundColor }]}>
          <ActivityIndicator accessibilityLabel="Loading" size="small" color={tintColor} />
        </View>
      )}
    </>
  )
}
