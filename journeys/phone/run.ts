/*
 * Builds one run of the app: an engine with native modules, a screen, hands for the user's input
 * and browser pages for web views. The modules go into the realm before the phone script runs, and
 * the app itself is started in a later turn of the engine. From then on the screen reports
 * commands and layouts to the hands and the web views, and the returned members let a journey act
 * on the app and read from it.
 */
import { phoneScript } from '../../scripts/lib/phoneScript'
import type { Device } from './device'
import { elementsOf, type Element } from './elements'
import { createEngine } from './engine'
import { addExpoModules } from './expoModules'
import { createHands } from './hands'
import type { Layout } from './layout'
import { createScreen } from './screen'
import { addToolkitModules } from './toolkitModules'
import { createWebViews } from './webViews'

interface AppRegistry {
  runApplication: (name: string, options: object) => void
}

/** One run of the app, from its start until it is ended. */
export const startRun = (device: Device, layOut: Layout) => {
  const engine = createEngine(error => device.fail(`The app threw: ${(error as Error)?.stack ?? String(error)}`))
  const screen = createScreen(engine, device, layOut, {
    onCommand: (view, name, args) => {
      // These listeners name constants that are declared further down, so the screen must not call
      // them while it is being created.
      hands.command(view, name, args)
      webViews.command(view, name, args)
    },
    onChange: views => {
      webViews.update(views)
      hands.meet(views)
    },
  })
  const hands = createHands(screen)
  const webViews = createWebViews(device, screen.send)
  addToolkitModules(engine, device, screen)
  const messages = addExpoModules(engine, device)

  engine.realm['pressesAtOnce'] = true
  engine.run(phoneScript(device.system))
  // The registry is read inside the callback, because the script has to run before it can be
  // there.
  engine.later(() => {
    const registry = engine.realm['RN$AppRegistry'] as AppRegistry
    registry.runApplication('main', engine.copy({ rootTag: 11, initialProps: {}, fabric: true }))
  })

  // The screen counts its versions from 0, so -1 makes the first call collect the elements.
  let known: { version: number; elements: Element[] } = { version: -1, elements: [] }
  return {
    ...hands,
    ...messages,
    elements: (): Element[] => {
      const version = screen.version()
      if (known.version !== version) known = { version, elements: elementsOf(screen) }
      return known.elements
    },
    // A tag that has left the screen is passed over without an error.
    press: async (tag: number) => {
      const view = screen.find(tag)
      if (view) await hands.press(view)
    },
    changedAt: screen.changedAt,
    webPages: webViews.pages,
    stop: () => {
      engine.stop()
      // With no views left, every page that is still held gets closed.
      webViews.update(new Map())
    },
  }
}
