import { isCovered, isInput, isText, isWindow, textOf, type Box, type NativeView } from './nativeViews'
import type { Screen } from './screen'

/** A view with its place on the screen and in the tree. */
export interface Element {
  view: NativeView
  parent?: Element
  children: Element[]
  box: Box
  /** The window that it stands in; undefined on the screens. */
  window?: Element
  isShown: boolean
}

/** Everything that the app has laid out, in the order of the tree. */
export const elementsOf = ({ views, boxOf, isUp }: Screen): Element[] => {
  const found: Element[] = []
  const visit = (view: NativeView, parent?: Element) => {
    const isHidden =
      view.props['display'] === 'none' || isCovered(view, parent?.view) || (isWindow(view) && !isUp(view))
    const isShown = !isHidden && (parent?.isShown ?? true)
    // A text within a text has no place of its own.
    const box = parent && isText(parent.view) ? parent.box : boxOf(view)
    const element: Element = { view, parent, children: [], box, isShown, window: parent?.window }
    if (isWindow(view)) element.window = element
    parent?.children.push(element)
    found.push(element)
    view.children.forEach(child => visit(child, element))
  }
  views().forEach(view => visit(view))
  return found
}

export const isVisible = ({ isShown, box }: Element): boolean => isShown && box.width > 0 && box.height > 0

export const isInside = (element: Element, outer: Element): boolean =>
  !!element.parent && (element.parent === outer || isInside(element.parent, outer))

/** The text of an element, a line for each text in it. */
export const linesIn = ({ view, children }: Element): string[] =>
  view.type === 'RCTText' ? [textOf(view)] : children.flatMap(linesIn)

/** As a browser would call it. */
export const roleOf = ({ view }: Element): unknown => {
  const given = [view.props['accessibilityRole'], view.props['role']].find(role => role && role !== 'none')
  if (given) return given
  if (isInput(view)) return 'textbox'
  return /ActivityIndicator|ProgressBar/.test(view.type) ? 'progressbar' : undefined
}

export const labelOf = ({ view: { props } }: Element): unknown => props['accessibilityLabel'] ?? props['aria-label']

export const nameOf = (element: Element): unknown =>
  labelOf(element) ?? (linesIn(element).join(' ') || element.view.props['placeholder'])

export type State = 'disabled' | 'selected' | 'checked'

/** Undefined for what has no such state. */
export const stateOf = ({ view: { props } }: Element, state: State): unknown =>
  props[`aria-${state}`] ?? (props['accessibilityState'] as Partial<Record<State, boolean>> | undefined)?.[state]

export const isDisabled = (element: Element): boolean =>
  !!stateOf(element, 'disabled') ||
  element.view.props['editable'] === false ||
  (!!element.parent && isDisabled(element.parent))
