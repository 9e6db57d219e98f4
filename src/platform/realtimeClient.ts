/*
 * Opens a Firebase app with e-mail accounts and a realtime database, and presents both as one
 * `RealtimeDatabase`. `connect` chooses the transport first, then makes the app, its auth and its
 * database; the client's methods share these by closure, so a sign-in through one method holds for
 * the reads and writes of the others.
 */
import { deleteApp, initializeApp } from '@firebase/app'
import {
  connectAuthEmulator,
  createUserWithEmailAndPassword,
  EmailAuthProvider,
  initializeAuth,
  inMemoryPersistence,
  linkWithCredential,
  signInWithCredential,
  signInWithEmailAndPassword,
  signOut,
} from '@firebase/auth'
import { forceWebSockets, getDatabase, onChildAdded, push, ref, remove } from '@firebase/database'
import { deviceChannel } from '@/settings'
import type { RealtimeDatabase } from './realtimeDatabase'

type Addresses = Pick<typeof deviceChannel, 'apiKey' | 'database' | 'playedSignIn'>

/** The same on phones and in browsers. */
export const connect = ({ apiKey, database: databaseURL, playedSignIn }: Addresses = deviceChannel) => {
  // The other transport loads scripts from the server into the page.
  forceWebSockets()
  const app = initializeApp({ apiKey, databaseURL }, { automaticDataCollectionEnabled: false })
  // The session lives in memory only: after a restart of the script nobody is signed in.
  const auth = initializeAuth(app, { persistence: inMemoryPersistence })
  // Has to come before the first request of `auth`, or Firebase refuses the switch.
  if (playedSignIn) connectAuthEmulator(auth, playedSignIn, { disableWarnings: true })
  const database = getDatabase(app)

  const client: RealtimeDatabase = {
    currentUser: () => auth.currentUser,
    signIn: async (email, password) => (await signInWithEmailAndPassword(auth, email, password)).user,
    createAccount: async (email, password) => (await createUserWithEmailAndPassword(auth, email, password)).user,
    signInAndLink: async (email, password) => {
      // Read first, because a successful sign-in replaces `auth.currentUser`.
      const before = auth.currentUser
      const credential = EmailAuthProvider.credential(email, password)
      // A failed sign-in becomes undefined and the link is still tried; a failed link is
      // swallowed, so the result tells only of the sign-in.
      const result = await signInWithCredential(auth, credential).catch(() => undefined)
      if (!before) throw new Error('Nobody was signed in to link the account to.')
      await linkWithCredential(before, credential).catch(() => {})
      return result?.user
    },
    signOut: () => signOut(auth),
    append: async (path, value) => {
      await push(ref(database, path), value)
    },
    remove: path => remove(ref(database, path)),
    onFirstChild: (path, listener) => {
      // The client's own "only once" gives the last of the waiting children.
      let isOver = false
      const stop = () => {
        isOver = true
        // Later: for children that it knows already, the client calls back before it gives `unsubscribe`.
        void Promise.resolve().then(() => unsubscribe())
      }
      // With three children waiting, the first sets `isOver` and the other two return at once,
      // though `unsubscribe` runs later. A refused access comes here too, without a child.
      const tell: typeof listener = child => {
        if (isOver) return
        stop()
        listener(child)
      }
      const unsubscribe = onChildAdded(
        ref(database, path),
        child => tell({ key: child.key ?? '', value: child.val() }),
        () => tell(),
      )
      return stop
    },
  }
  return { ...client, close: () => deleteApp(app) }
}
