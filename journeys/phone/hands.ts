import { setTimeout as sleep } from 'node:timers/promises'
import { isDisabled, type Element } from './elements'
import { isInput, type NativeView } from './nativeViews'
import type { Screen } from './screen'

/** What a user does with a phone. Each act ends when its outcome is on the screen. */
export const createHands = (screen: Screen) => {
  const typed = new Map<number, string>()
  const met = new Set<number>()
  const offsets = new Map<number, number>()
  /** The input that has the keyboard. */
  let focused: NativeView | undefined

  const valueOf = ({ tag, props }: NativeView) => String(props['text'] ?? typed.get(tag) ?? '')
  const leave = () => {
    if (!focused) return
    screen.send(focused, 'topEndEditing', { text: valueOf(focused) })
    screen.send(focused, 'topBlur')
    focused = undefined
  }
  const focus = (view: NativeView) => {
    if (focused?.tag === view.tag) return
    leave()
    focused = view
    screen.send(view, 'topFocus')
  }

  const touch = async (view: NativeView) => {
    const { x, y, width, height } = screen.boxOf(view)
    const middle = { locationX: width / 2, locationY: height / 2, pageX: x + width / 2, pageY: y + height / 2 }
    const finger = { identifier: 0, target: view.tag, timestamp: performance.now(), ...middle }
    screen.send(view, 'topTouchStart', { ...finger, touches: [finger], changedTouches: [finger] })
    await sleep(20)
    screen.send(view, 'topTouchEnd', { ...finger, touches: [], changedTouches: [finger] })
  }

  const isAt = (view: NativeView, x: number, y: number) => {
    const box = screen.boxOf(view)
    return x >= box.x && x <= box.x + box.width && y >= box.y && y <= box.y + box.height
  }

  return {
    valueOf,
    press: async (view: NativeView) => {
      if (isInput(view)) focus(view)
      else await touch(view)
      await screen.settle()
    },
    fill: async (view: NativeView, text: string) => {
      focus(view)
      typed.set(view.tag, text)
      screen.send(view, 'topChange', { text, eventCount: Number(view.props['mostRecentEventCount'] ?? 0) + 1 })
      await screen.settle()
    },
    blur: async () => {
      leave()
      await screen.settle()
    },
    /** Puts the keyboard away where that alone keeps a button off. */
    free: async (element: Element) => {
      if (!focused || !isDisabled(element)) return
      leave()
      await screen.settle()
    },
    /** Pulls down the list or page that shows at a place. */
    pullDown: async (shown: Element[], x: number, y: number) => {
      // On iOS it lies inside the list, on Android around it.
      const controls = shown.filter(({ view }) => /PullToRefresh|RefreshControl|SwipeRefresh/.test(view.type))
      const control = controls.findLast(({ view, parent }) => isAt(view, x, y) || isAt(parent!.view, x, y))
      if (control) screen.send(control.view, 'topRefresh')
      await screen.settle()
    },
    /** Scrolls the list or page that shows at a place. */
    scroll: async (shown: Element[], x: number, y: number, by: number) => {
      const list = shown.findLast(({ view }) => /ScrollView/.test(view.type) && isAt(view, x, y))
      if (!list) return
      const { width, height } = list.box
      const { height: length } = list.children.at(-1)!.box
      const offset = Math.max(0, Math.min(length - height, (offsets.get(list.view.tag) ?? 0) + by))
      offsets.set(list.view.tag, offset)
      screen.send(list.view, 'topScroll', {
        contentOffset: { x: 0, y: offset },
        contentSize: { width, height: length },
        layoutMeasurement: { width, height },
        zoomScale: 1,
      })
      await screen.settle()
    },
    /** An input may take the keyboard as it appears. */
    meet: (views: ReadonlyMap<number, NativeView>) => {
      for (const view of views.values())
        if (isInput(view) && view.props['autoFocus'] && !met.has(view.tag)) {
          met.add(view.tag)
          focus(view)
        }
    },
    /** What the app itself asks of a view. */
    command: (view: NativeView, name: string, args: unknown[]) => {
      if (name === 'focus') focus(view)
      if (name === 'blur' && focused?.tag === view.tag) leave()
      if (name === 'setTextAndSelection' && typeof args[1] === 'string') typed.set(view.tag, args[1])
    },
  }
}
