/**
 * Holds listeners by event name and calls them synchronously, in the order in which they were
 * added, with the emitted values.
 */
type Listener = (...values: unknown[]) => void

/** What the framework's native objects and modules are made of. */
export class EventEmitter {
  private listeners = new Map<string, Set<Listener>>()

  addListener(name: string, listener: Listener) {
    // A set holds a listener once however often it is added, so a single remove ends it.
    const listeners = this.listeners.get(name) ?? new Set()
    this.listeners.set(name, listeners.add(listener))
    return { remove: () => listeners.delete(listener) }
  }
  removeAllListeners(name: string) {
    this.listeners.delete(name)
  }
  emit(name: string, ...values: unknown[]) {
    this.listeners.get(name)?.forEach(listener => listener(...values))
  }
  listenerCount(name: string) {
    return this.listeners.get(name)?.size ?? 0
  }
}

export class SharedObject extends EventEmitter {
  release() {}
}
