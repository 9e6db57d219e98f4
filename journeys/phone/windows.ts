import type { Engine } from './engine'
import { isCovered, isWindow, textOf, type NativeView, type SendEvent } from './nativeViews'

/** How long iOS takes to fade a window in or out, in milliseconds. */
const FADE = 350

interface Shown {
  /** The window that it stands in; undefined for one above the screens. */
  host?: number
  isAnimated: boolean
  isClosing: boolean
  text: string
}

interface Wanted {
  view: NativeView
  host?: number
}

const isAskedFor = (view?: NativeView): boolean => !!view && view.props['visible'] !== false

/** The windows that the app asks for in screens that show. */
const wantedIn = (views: NativeView[], host?: number): Wanted[] =>
  views.flatMap(view => {
    const inside = view.children.filter(child => !isCovered(child, view))
    if (!isWindow(view)) return wantedIn(inside, host)
    return isAskedFor(view) ? [{ view, host }, ...wantedIn(inside, view.tag)] : []
  })

export interface Windows {
  update: (views: NativeView[]) => void
  isUp: (window: NativeView) => boolean
}

export const androidWindows: Windows = { update: () => {}, isUp: isAskedFor }

interface Screen {
  find: (tag: number) => NativeView | undefined
  send: SendEvent
  fail: (fault: string) => void
}

/**
 * Modal windows as iOS shows them. It presents none beside another that is up or still fading out, and the toolkit never
 * asks again; and one that has another on top of it stays, empty, when it is told to go.
 */
export const iosWindows = ({ later }: Engine, { find, send, fail }: Screen): Windows => {
  const shown = new Map<number, Shown>()
  const lost = new Set<number>()

  const close = (tag: number, window: Shown) => {
    if ([...shown.values()].some(({ host, isClosing }) => host === tag && !isClosing))
      fail(`iOS leaves the window "${window.text}" on the screen, since another was on top of it`)
    window.isClosing = true
    const gone = () => {
      if (shown.get(tag) === window) shown.delete(tag)
      const view = find(tag)
      if (view && !isAskedFor(view)) send(view, 'topDismiss')
    }
    later(gone, window.isAnimated ? FADE : 0)
  }

  const open = ({ view, host }: Wanted) => {
    const text = textOf(view).slice(0, 90)
    const other = [...shown].find(
      ([tag, window]) => tag !== view.tag && window.host === host && (window.isAnimated || !window.isClosing),
    )
    if (other) {
      lost.add(view.tag)
      return fail(`iOS doesn't show the window "${text}", because of "${other[1].text}"`)
    }
    const isAnimated = !['none', undefined].includes(view.props['animationType'] as string | undefined)
    shown.set(view.tag, { host, isAnimated, isClosing: false, text })
    later(() => send(view, 'topShow'), isAnimated ? FADE : 0)
  }

  const isUp = ({ tag }: NativeView) => !!shown.get(tag) && !shown.get(tag)!.isClosing

  return {
    isUp,
    update: views => {
      for (const [tag, window] of shown) if (!window.isClosing && !isAskedFor(find(tag))) close(tag, window)
      for (const window of wantedIn(views))
        if (!isUp(window.view) && !lost.has(window.view.tag) && (!window.host || shown.has(window.host))) open(window)
    },
  }
}
