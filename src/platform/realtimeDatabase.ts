export interface DatabaseUser {
  uid: string
  email: string | null
}

export interface DatabaseChild {
  key: string
  value: unknown
}

/** A realtime database with accounts of e-mail and password. One account is signed in at a time, for the whole app. */
export interface RealtimeDatabase {
  currentUser(): DatabaseUser | null
  signIn(email: string, password: string): Promise<DatabaseUser>
  /** The new account is then the one signed in. */
  createAccount(email: string, password: string): Promise<DatabaseUser>
  /** Signs in, and links the credential to the user who was signed in before. Rejects only when there was none. */
  signInAndLink(email: string, password: string): Promise<DatabaseUser | undefined>
  signOut(): Promise<void>
  /** Adds a child under a generated key; resolves when the server has it. */
  append(path: string, value: object): Promise<void>
  remove(path: string): Promise<void>
  /** Tells the first child that is there, else the next to come; nothing when access is refused. Gives its "stop". */
  onFirstChild(path: string, listener: (child?: DatabaseChild) => void): () => void
}

let opened: RealtimeDatabase | undefined

/** The client is large, and only owners of a node device need it. */
export const openRealtimeDatabase = async (): Promise<RealtimeDatabase> => {
  const { connect } = await import('./realtimeClient')
  return (opened ??= connect())
}
