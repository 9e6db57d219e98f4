import type { Engine } from './engine'
import { quiet } from './quiet'

/** A view as the app describes it to the native side. Each commit brings new objects for what has changed. */
export interface NativeView {
  tag: number
  type: string
  props: Readonly<Record<string, unknown>>
  /** Where the toolkit hears of the view's events. */
  handle: object
  children: NativeView[]
}

type Props = NativeView['props']

/** Where a view lies: on the screen, and in its parent. */
export interface Box {
  x: number
  y: number
  left: number
  top: number
  width: number
  height: number
}

export const NOWHERE: Box = { x: 0, y: 0, left: 0, top: 0, width: 0, height: 0 }

export const isWindow = ({ type }: NativeView): boolean => type === 'RCTModalHostView'
export const isText = ({ type }: NativeView): boolean => /^RCT(Virtual)?Text$/.test(type)
export const isInput = ({ type }: NativeView): boolean => /TextInput/.test(type)

/** Whether a screen lies under another one, or in a tab that isn't chosen. */
export const isCovered = (view: NativeView, parent?: NativeView): boolean =>
  (view.type === 'RNSScreen' && view.props['activityState'] === 0) ||
  (parent?.type === 'RNSScreenStack' && view !== parent.children.at(-1))

/** The text that a view holds. */
export const textOf = (view: NativeView): string =>
  view.type === 'RCTRawText' ? String(view.props['text']) : view.children.map(textOf).join('')

/** Visits every view, parents first. */
export const eachView = (
  views: NativeView[],
  visit: (view: NativeView, parent?: NativeView) => void,
  parent?: NativeView,
) =>
  views.forEach(view => {
    visit(view, parent)
    eachView(view.children, visit, view)
  })

type Commit = (views: NativeView[]) => void
/** The app tells a view to do something, such as to take the focus. */
export type Command = (view: NativeView, name: string, args: unknown[]) => void
type EventHandler = (handle: object, name: string, event: object) => void

/** The native side of the toolkit's renderer: takes views, and sends events to them. */
export const createRenderer = ({ realm, copy, later }: Engine, commit: Commit, command: Command) => {
  let handler: EventHandler
  realm['nativeFabricUIManager'] = quiet({
    createNode: (tag: number, type: string, _root: number, props: Props, handle: object): NativeView => ({
      tag,
      type,
      props: { ...props },
      handle,
      children: [],
    }),
    cloneNodeWithNewChildren: (view: NativeView): NativeView => ({ ...view, children: [] }),
    cloneNodeWithNewProps: (view: NativeView, props: Props) => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: NativeView, props: Props): NativeView => ({
      ...view,
      children: [],
      props: { ...view.props, ...props },
    }),
    createChildSet: () => [],
    appendChild: (parent: NativeView, child: NativeView) => void parent.children.push(child),
    appendChildToSet: (set: NativeView[], child: NativeView) => void set.push(child),
    completeRoot: (_root: number, views: NativeView[]) => commit(views),
    registerEventHandler: (given: EventHandler) => void (handler = given),
    dispatchCommand: command,
  })

  /** Sends an event to a view. */
  return (view: NativeView, name: string, event: object = {}): void =>
    void later(() => handler(view.handle, name, copy({ target: view.tag, ...event })))
}

export type SendEvent = ReturnType<typeof createRenderer>
