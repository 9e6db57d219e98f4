/*
 * A realtime database held in memory: accounts, one signed-in user and lists of children by path.
 * What the app appends goes through the same `put` that a test uses for somebody else's data and
 * wakes the listeners of that path; `onAppend` hears of it afterwards.
 */
import type { DatabaseChild, DatabaseUser, RealtimeDatabase } from '../realtimeDatabase'

type Listener = (child?: DatabaseChild) => void

const fresh = () => ({
  accounts: new Set<string>(),
  user: null as DatabaseUser | null,
  children: new Map<string, DatabaseChild[]>(),
  listeners: new Map<Listener, string>(),
  /** When set, signing in and creating an account fail with it. */
  signInError: undefined as Error | undefined,
  /** Hears of everything that the app appends: the place for a scripted device. */
  onAppend: (_path: string, _value: object): void => {},
})

let count = 0

export const memoryDatabase = {
  ...fresh(),
  // Refills the same object, so references to it stay valid. `count` runs on, so keys don't repeat
  // after a reset.
  reset: (): void => void Object.assign(memoryDatabase, fresh()),
  /** Appends as somebody else would. */
  put: (path: string, value: unknown): void => {
    const child = { key: `child${++count}`, value }
    memoryDatabase.children.set(path, [...(memoryDatabase.children.get(path) ?? []), child])
    for (const [listener, heard] of [...memoryDatabase.listeners]) {
      // Removed before it is called, a listener hears one child at most, even if it appends to the
      // same path itself. The loop runs over a copy because listeners may change the map.
      if (heard === path && memoryDatabase.listeners.delete(listener)) listener(child)
    }
  },
}

const enter = async (email: string, isNew: boolean): Promise<DatabaseUser> => {
  if (memoryDatabase.signInError) throw memoryDatabase.signInError
  // Fails when both sides agree: a known address with isNew true, or an unknown one with isNew
  // false.
  if (memoryDatabase.accounts.has(email) === isNew) throw new Error(isNew ? 'The account exists' : 'No such account')
  memoryDatabase.accounts.add(email)
  return (memoryDatabase.user = { email, uid: `uid-${email.split('@')[0]}` })
}

const database: RealtimeDatabase = {
  currentUser: () => memoryDatabase.user,
  signIn: email => enter(email, false),
  createAccount: email => enter(email, true),
  signInAndLink: email => enter(email, false),
  signOut: async () => void (memoryDatabase.user = null),
  append: async (path, value) => {
    memoryDatabase.put(path, value)
    memoryDatabase.onAppend(path, value)
  },
  remove: async path => {
    memoryDatabase.children.delete(path)
    // The path may also name a single child: "a/child1" takes the child with key "child1" out of
    // the list at "a".
    for (const [parent, children] of memoryDatabase.children) {
      memoryDatabase.children.set(
        parent,
        children.filter(({ key }) => `${parent}/${key}` !== path),
      )
    }
  },
  onFirstChild: (path, listener) => {
    const waiting = memoryDatabase.children.get(path)?.[0]
    // A child that is already there is handed over before this function returns, and the listener
    // is not registered.
    if (waiting) listener(waiting)
    else memoryDatabase.listeners.set(listener, path)
    return () => void memoryDatabase.listeners.delete(listener)
  },
}

export const openRealtimeDatabase: typeof import('../realtimeDatabase').openRealtimeDatabase = async () => database
