import { QIVIDSTR } from 'chain-sdk'

/**
 * Runs in the page before the app: `pending()` counts what waits there for its time, and what is open. Given as text,
 * since the bench's compiler adds helpers to a function that the page lacks.
 */
export const PROBE = `if (window === top) {
  // The driver's console would keep every error that is logged, with all that it points to.
  for (const name of ['debug', 'log', 'warn', 'error']) console[name] = () => {}

  const timers = new Set()
  const { setTimeout: later, setInterval: repeat, clearTimeout: cancel } = window
  window.setTimeout = (work, ...rest) => {
    const id = later((...values) => (timers.delete(id), work(...values)), ...rest)
    timers.add(id)
    return id
  }
  window.setInterval = (...values) => {
    const id = repeat(...values)
    timers.add(id)
    return id
  }
  window.clearTimeout = window.clearInterval = id => (timers.delete(id), cancel(id))

  const sockets = new Set()
  for (const name of ['WebSocket', 'EventSource']) {
    window[name] = class extends window[name] {
      constructor(...values) {
        super(...values)
        sockets.add(this)
      }
    }
  }

  /** Those who follow the store, all of whom do so through its provider. */
  const subscribers = () => {
    const host = document.getElementById('root')
    const fiber = host[Object.keys(host).find(key => key.startsWith('__reactContainer'))].stateNode.current
    const find = at => at && (at.memoizedProps?.value?.subscription ?? find(at.child) ?? find(at.sibling))
    return find(fiber).getListeners().get().length
  }

  window.pending = () => {
    for (const socket of sockets) if (socket.readyState === socket.CLOSED) sockets.delete(socket)
    return { timers: timers.size, sockets: sockets.size, subscribers: subscribers() }
  }

  /** Opens a route and leaves it, the first time only when it has loaded what it shows. */
  window.visit = async (route, { params = {}, action, over }, times) => {
    const pause = time => new Promise(resolve => later(resolve, time))
    const spins = () => [...document.querySelectorAll('[role=progressbar]')].some(sign => sign.checkVisibility())
    for (let time = 0; time < times; time++) {
      await stage.run('setSelectedPrivacy', ['${QIVIDSTR}'])
      if (action) await stage.run(action[0], action.slice(1))
      if (over) {
        stage.navigate(over.route)
        for (let wait = 0; !document.querySelector(over.shows); wait++) {
          if (wait > 3000) throw new Error(over.route + ' did not load.')
          await pause(10)
        }
      }
      stage.navigate(route, params)
      await pause(time ? 20 : 150)
      for (let wait = 0; !time && wait < 100 && spins(); wait++) await pause(50)
      stage.navigate('Market')
      await pause(0)
    }
  }
}`
