/*
 * Lays out the app's committed views with the Yoga engine and returns the box of each view it
 * placed, keyed by tag. Each pass builds a tree of Yoga nodes from the views, calculates it, reads
 * the boxes back and frees the nodes. The boxes of the last pass are kept between calls, since
 * safe areas need their provider's earlier place and covered screens keep their old boxes. A call
 * therefore makes a second pass when a safe area provider turns out to have moved.
 */
import {
  Align,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
  type Node,
} from 'yoga-layout/load'
import { FRAME, insetsOf, type System } from './device'
import { eachView, isCovered, isInput, isWindow, type Box, type NativeView } from './nativeViews'
import { measureText } from './text'

type Fixed = number | `${number}%`
type Length = Fixed | 'auto'
type Apply = (node: Node, value: never) => void

/**
 * The empty key stands for all edges, so that the loop further down makes plain `margin` and
 * `padding` from it as well.
 */
const EDGES = {
  '': Edge.All,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
}
const SIDES = ['Left', 'Top', 'Right', 'Bottom'] as const

/** Of a list such as `Justify`, what a style calls "space-between". */
const choice = <List extends object>(list: List, name: string): never =>
  list[name.replace(/(^|-)(\w)/g, (_, _dash, letter: string) => letter.toUpperCase()) as keyof List] as never

/** How the layout engine takes each style. */
const styles: Record<string, Apply> = {
  width: (node, value: Length) => node.setWidth(value),
  height: (node, value: Length) => node.setHeight(value),
  minWidth: (node, value: Fixed) => node.setMinWidth(value),
  minHeight: (node, value: Fixed) => node.setMinHeight(value),
  maxWidth: (node, value: Fixed) => node.setMaxWidth(value),
  maxHeight: (node, value: Fixed) => node.setMaxHeight(value),
  flex: (node, value: number) => node.setFlex(value),
  flexGrow: (node, value: number) => node.setFlexGrow(value),
  flexShrink: (node, value: number) => node.setFlexShrink(value),
  flexBasis: (node, value: Length) => node.setFlexBasis(value),
  flexDirection: (node, value: string) => node.setFlexDirection(choice(FlexDirection, value)),
  // "nowrap" would turn into "Nowrap", which isn't how Yoga spells its member `NoWrap`. Skipping
  // it works because a new node doesn't wrap.
  flexWrap: (node, value: string) => value !== 'nowrap' && node.setFlexWrap(choice(Wrap, value)),
  alignItems: (node, value: string) => node.setAlignItems(choice(Align, value)),
  alignSelf: (node, value: string) => node.setAlignSelf(choice(Align, value)),
  alignContent: (node, value: string) => node.setAlignContent(choice(Align, value)),
  justifyContent: (node, value: string) => node.setJustifyContent(choice(Justify, value)),
  position: (node, value: string) => node.setPositionType(choice(PositionType, value)),
  display: (node, value: string) => node.setDisplay(choice(Display, value)),
  overflow: (node, value: string) => node.setOverflow(choice(Overflow, value)),
  aspectRatio: (node, value: number | string) => node.setAspectRatio(Number(value)),
  gap: (node, value: number) => node.setGap(Gutter.All, value),
  rowGap: (node, value: number) => node.setGap(Gutter.Row, value),
  columnGap: (node, value: number) => node.setGap(Gutter.Column, value),
  // Writes the same four edges as `left`, `top`, `right` and `bottom` do, so of `inset` and `top`
  // the one that comes later in the props wins.
  inset: (node, value: Fixed) => SIDES.forEach(side => node.setPosition(EDGES[side], value)),
}
// "Left" gives `marginLeft`, `paddingLeft`, `borderLeftWidth` and `left`. The empty name gives
// `margin`, `padding` and `borderWidth`, but no position, as that style would have no name.
for (const [name, edge] of Object.entries(EDGES)) {
  styles[`margin${name}`] = (node, value: Length) => node.setMargin(edge, value)
  styles[`padding${name}`] = (node, value: Fixed) => node.setPadding(edge, value)
  styles[`border${name}Width`] = (node, value: number) => node.setBorder(edge, value)
  if (name) styles[name.toLowerCase()] = (node, value: Fixed) => node.setPosition(edge, value)
}

interface Size {
  width: number
  height: number
}

/** How a view that holds no others measures itself, where it may be so wide. */
const measureOf = (view: NativeView, system: System): ((room: number) => Size) | undefined => {
  if (view.type === 'RCTText') return room => measureText(view, room)
  if (isInput(view)) {
    // A field with a single line is measured in endless room, so that its text doesn't wrap and
    // make it taller.
    const hasLines = view.props['multiline'] || view.type === 'RCTMultilineTextInputView'
    return room => measureText(view, hasLines ? room : Infinity)
  }
  if (/Switch$/.test(view.type)) return () => (system === 'ios' ? { width: 51, height: 31 } : { width: 47, height: 28 })
  return undefined
}

/**
 * Settles one dimension between what Yoga demands and what the view wants. With at most 200 given,
 * an own width of 260 becomes 200 and one of 120 stays 120; without a limit the own size holds.
 */
const asked = (mode: MeasureMode, given: number, own: number): number =>
  mode === MeasureMode.Exactly ? given : mode === MeasureMode.AtMost ? Math.min(given, own) : own

/** The phones' own layout engine, and the app's fonts, over the views that the app has committed. */
export const createLayout = async (system: System) => {
  const yoga = await loadYoga()
  const config = yoga.Config.create()
  // Keeps Yoga's older, non-standard layout behaviours switched on.
  config.setErrata(Errata.All)
  // Results are rounded to thirds of a point: 10.4 becomes 10.33.
  config.setPointScaleFactor(3)

  /** Where everything lay the last time, by its tag. */
  let boxes = new Map<number, Box>()
  type IsShown = (view: NativeView) => boolean

  /** A safe area keeps off what the system's bars cover of its provider. */
  const padSafely = (node: Node, { props }: NativeView, provider?: Box) => {
    // Without a provider's box, which is so on the first pass, both ends are passed as undefined.
    const insets = insetsOf(system, provider?.y, provider && provider.y + provider.height)
    const edges = (props['edges'] ?? { top: 'additive', bottom: 'additive' }) as Record<string, string>
    for (const side of ['Top', 'Bottom'] as const) {
      const name = side === 'Top' ? 'top' : 'bottom'
      // An edge that is "off" or isn't named keeps the padding that the styles gave it.
      if (![undefined, 'off'].includes(edges[name])) node.setPadding(EDGES[side], insets[name])
    }
  }

  // Makes the Yoga node of a view and those below it. The caller owns the tree and has to free it.
  // `provider` is the box that the nearest safe area provider had in the pass before.
  const build = (view: NativeView, isShown: IsShown, provider?: Box): Node => {
    const node = yoga.Node.create(config)
    for (const [name, value] of Object.entries(view.props))
      if (value !== null && value !== undefined) styles[name]?.(node, value as never)
    // Comes after the styles, to overrule their `display`. The node stays in the tree, so that
    // `read` still finds a node for each uncovered child.
    if (!isShown(view)) node.setDisplay(Display.None)

    const measure = measureOf(view, system)
    if (measure) {
      // Yoga allows no children on a node that measures itself, hence the return before they are
      // added. Texts nested in a text thus get no box.
      node.setMeasureFunc((width, widthMode, height, heightMode) => {
        // Without a limit Yoga passes a width that is no usable number, so endless room takes its
        // place.
        const own = measure(widthMode === MeasureMode.Undefined ? Infinity : width)
        return { width: asked(widthMode, width, own.width), height: asked(heightMode, height, own.height) }
      })
      return node
    }
    if (isWindow(view)) {
      node.setPositionType(PositionType.Absolute)
      node.setWidth(FRAME.width)
      node.setHeight(FRAME.height)
    }
    if (view.type === 'RNCSafeAreaView') padSafely(node, view, provider)
    if (view.type.startsWith('RNSVG')) return node
    // `boxes` still holds the pass before, because it is replaced only once `place` has returned.
    const inner = view.type === 'RNCSafeAreaProvider' ? boxes.get(view.tag) : provider
    // Nobody sees a covered screen: it stays as it was.
    const seen = view.children.filter(child => !isCovered(child, view))
    seen.forEach((child, at) => node.insertChild(build(child, isShown, inner), at))
    return node
  }

  const place = (views: NativeView[], isShown: IsShown): Map<number, Box> => {
    const placed = new Map<number, Box>()
    // Carries over the old boxes of a covered screen and all in it. Views that never had a box
    // stay without one.
    const keep = (view: NativeView) => eachView([view], ({ tag }) => boxes.has(tag) && placed.set(tag, boxes.get(tag)!))
    const read = (view: NativeView, node: Node, from: { x: number; y: number }) => {
      const { left, top, width, height } = node.getComputedLayout()
      // Yoga's `left` and `top` count from the parent, so the corners add up: a child with `left`
      // 8 in a parent at x 16 lies at x 24. A window starts again from the screen's corner.
      const corner = isWindow(view) ? { x: 0, y: 0 } : { x: from.x + left, y: from.y + top }
      placed.set(view.tag, { ...corner, left, top, width, height })
      // Counts uncovered children only, in step with `build`, which gave the covered ones no node.
      let at = 0
      for (const child of view.children)
        if (isCovered(child, view)) keep(child)
        else if (at < node.getChildCount()) read(child, node.getChild(at++), corner)
    }
    for (const view of views) {
      const node = build(view, isShown)
      node.calculateLayout(FRAME.width, FRAME.height)
      read(view, node, { x: 0, y: 0 })
      // Yoga's nodes live outside the garbage collector's reach, so each tree is freed by hand,
      // and only after it was read.
      node.freeRecursive()
    }
    return placed
  }

  return (views: NativeView[], isShown: IsShown): Map<number, Box> => {
    const before = boxes
    boxes = place(views, isShown)
    let hasMoved = false
    eachView(views, ({ type, tag }) => {
      if (type === 'RNCSafeAreaProvider' && before.get(tag)?.y !== boxes.get(tag)?.y) hasMoved = true
    })
    // The first pass padded safe areas by their provider's old place. If a provider went from y 0
    // to y 300, this pass pads by 300. There is no third pass.
    if (hasMoved) boxes = place(views, isShown)
    return boxes
  }
}

export type Layout = Awaited<ReturnType<typeof createLayout>>
