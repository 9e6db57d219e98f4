import { setTimeout as sleep } from 'node:timers/promises'
import { insetsOf, type Device } from './device'
import type { Engine } from './engine'
import type { Layout } from './layout'
import {
  createRenderer,
  eachView,
  isText,
  isWindow,
  NOWHERE,
  textOf,
  type Box,
  type Command,
  type NativeView,
} from './nativeViews'
import { androidWindows, iosWindows } from './windows'

interface Listeners {
  onCommand: Command
  /** Other views show, by their tags. */
  onChange: (views: ReadonlyMap<number, NativeView>) => void
}

/** What the app shows. */
export const createScreen = (
  engine: Engine,
  { system, fail }: Device,
  layOut: Layout,
  { onCommand, onChange }: Listeners,
) => {
  let views: NativeView[] = []
  let byTag = new Map<number, NativeView>()
  let laidOut: NativeView[] = []
  let boxes = new Map<number, Box>()
  let version = 0
  let changedAt = Date.now()
  let pending: number | undefined
  const boxOf = ({ tag }: NativeView): Box => boxes.get(tag) ?? NOWHERE
  const find = (tag: number) => byTag.get(tag)

  const commit = (next: NativeView[]) => {
    views = next
    byTag = new Map()
    eachView(views, (view, parent) => {
      byTag.set(view.tag, view)
      if (view.type === 'RCTRawText' && parent && !isText(parent))
        fail(`The text "${textOf(view)}" stands outside a text`)
    })
    windows.update(views)
    pending ??= engine.later(place, 16)
  }

  /** Lays the screen out, and tells each view that asks where it lies now. */
  const place = () => {
    pending = undefined
    const before = boxes
    boxes = layOut(views, view => !isWindow(view) || windows.isUp(view))
    laidOut = views
    onChange(byTag)
    version++
    changedAt = Date.now()
    for (const view of byTag.values()) {
      const [was, now] = [before.get(view.tag), boxes.get(view.tag)]
      if (!now) continue
      const { x, y, left, top, width, height } = now
      const isSame = was && was.left === left && was.top === top && was.width === width && was.height === height
      if (view.type === 'RNCSafeAreaProvider' && !isSame)
        send(view, 'topInsetsChange', { insets: insetsOf(system, y, y + height), frame: { x, y, width, height } })
      if (view.props['onLayout'] && !isSame) send(view, 'topLayout', { layout: { x: left, y: top, width, height } })
    }
  }

  const send = createRenderer(engine, commit, onCommand)
  const windows = system === 'ios' ? iosWindows(engine, { find, send, fail }) : androidWindows

  return {
    send,
    find,
    boxOf,
    isUp: windows.isUp,
    /** The app asks where a view lies. */
    measure: (view: NativeView, tell: (...place: number[]) => void) => {
      const { left, top, width, height, x, y } = boxOf(view)
      tell(left, top, width, height, x, y)
    },
    /** As the user sees them: what came after the last layout isn't there yet. */
    views: () => laidOut,
    /** Waits until what the app does next is on the screen. */
    settle: async () => {
      do await sleep(20)
      while (pending !== undefined)
    },
    /** Changes with everything that the screen shows. */
    version: () => version,
    /** When it last changed. */
    changedAt: () => changedAt,
  }
}

export type Screen = ReturnType<typeof createScreen>
