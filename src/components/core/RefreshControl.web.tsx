import { useRef, type MouseEvent, type PropsWithChildren, type TouchEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { useColors } from '@/theme/useColors'
import ActivityIndicator from './ActivityIndicator'
import type { RefreshControlProps } from './RefreshControl'

const PULL = 70

const styles = StyleSheet.create({
  spinner: { position: 'absolute', top: 12, alignSelf: 'center', padding: 6, borderRadius: 20, zIndex: 1 },
})

/**
 * Browsers have no pull to refresh of their own. The scroll view hands itself in as the child;
 * pulling it down from its top, by finger or mouse, refreshes on release.
 */
const RefreshControl = ({ refreshing, onRefresh, enabled = true, children }: PropsWithChildren<RefreshControlProps>) => {
  const { background3 } = useColors()
  const startedAt = useRef<number | undefined>(undefined)

  const start = (wrapper: Element, y: number) => {
    const atTop = !wrapper.firstElementChild?.scrollTop
    startedAt.current = enabled && atTop ? y : undefined
  }
  const release = (y: number) => {
    const pulled = startedAt.current !== undefined && y - startedAt.current > PULL
    startedAt.current = undefined
    if (!pulled || refreshing) return
    // The mouse marked the texts that it passed.
    getSelection()?.removeAllRanges()
    onRefresh?.()
  }

  return (
    <>
      <div
        style={{ display: 'contents' }}
        onMouseDown={(event: MouseEvent) => start(event.currentTarget, event.clientY)}
        onMouseUp={(event: MouseEvent) => release(event.clientY)}
        onTouchStart={(event: TouchEvent) => start(event.currentTarget, event.touches[0]?.clientY ?? 0)}
        onTouchEnd={(event: TouchEvent) => release(event.changedTouches[0]?.clientY ?? 0)}
      >
        {children}
      </div>
      {refreshing && (
        <View pointerEvents="none" style={[styles.spinner, { backgroundColor: background3 }]}>
          <ActivityIndicator size="small" />
        </View>
      )}
    </>
  )
}

export default RefreshControl
