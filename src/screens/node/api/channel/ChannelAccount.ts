import { openRealtimeDatabase, type DatabaseUser, type RealtimeDatabase } from '@/platform/realtimeDatabase'
import { createKeyQueue } from '@/services/keyQueue'
import { excuteWithTimeout } from '@/utils/async/wait'

const SIGN_IN_SECONDS = 12

/** Two first commands to one device must not both try to create its account. */
const signIns = createKeyQueue()

/**
 * A channel's hold on a device's account. The whole app has one sign-in, which commands to other devices take over,
 * so every step asks for it again.
 */
export class ChannelAccount {
  firebase: RealtimeDatabase | undefined
  currentUser: DatabaseUser | null = null
  currentUserName = ''

  constructor() {
    void this.configurateDatabase()
  }

  async configurateDatabase(): Promise<void> {
    const database = await this.database().catch(() => undefined)
    this.currentUser ??= database?.currentUser() ?? null
  }

  protected async database(): Promise<RealtimeDatabase> {
    return (this.firebase ??= await openRealtimeDatabase())
  }

  getUID(): string {
    return this.currentUser?.uid ?? ''
  }

  /** Gives the user id. The account is created when signing in fails. */
  signIn(name: string, password: string): Promise<string> {
    const enter = async () => {
      const user = (await this.database()).currentUser()
      // The database keeps names in lower case.
      return user?.email?.toLowerCase() === name.toLowerCase() ? user : this.createFirebaseAccount(name, password)
    }
    return signIns.inOrder(name, async () => {
      this.currentUser = await excuteWithTimeout(enter(), SIGN_IN_SECONDS)
      this.currentUserName = name
      return this.getUID()
    })
  }

  async createFirebaseAccount(name: string, password: string): Promise<DatabaseUser> {
    const database = await this.database()
    return database.signIn(name, password).catch(() => database.createAccount(name, password))
  }

  async signInWithCredential(name: string, password: string): Promise<DatabaseUser | undefined> {
    return (await this.database()).signInAndLink(name, password)
  }

  /** As `signIn`; nothing when that fails. */
  isAuth(name: string, password: string): Promise<string | undefined> {
    return this.signIn(name, password).catch(() => undefined)
  }
}
