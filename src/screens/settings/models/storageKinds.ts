import { KEYS } from '@/constants/keys'
import { KEY_SAVE } from '@/services/LocalStore'
import { PAYMENTS_IN_DOUBT_KEY } from '@/services/payOnce'

// What the tools that work on the whole store may do with an entry, told by its key. A new entry on which keys or
// money of the main network hang needs "mainnet" or an inner "-cached" in its key, or a line in `STAYS_ON_PHONE`.

export const FAKE_FULL_DISK_KEY = '$make-full-disk|'

/** The entry that this one belongs to, if it is a part of a long value or was set aside. */
const ownerOf = (key: string) => key.replace(/(-(part(-new)?|unreadable-)\d+)+$/, '')

/** The rest of such a key is a name that the user chose: it may be "cached". */
const isKeychain = (key: string) => /^\$(mainnet|testnet)-master-/.test(key)

const MARKS_OF_LEFT_OUT = ['-cached', 'mainnet', 'streamline', 'persist']

const onAnyNetwork = (key: string) => [key, `testnet_${key}`]

const STAYS_ON_PHONE: readonly string[] = [
  'Wallet',
  'Wallet_Clone',
  // With an older state of these, a payment could be made twice, or never be credited.
  PAYMENTS_IN_DOUBT_KEY,
  KEYS.PROVIDE_REPORTS,
  KEYS.PROVIDE_TXS,
  // An unfinished setup of a node: it holds a validator key.
  KEY_SAVE.ACCOUNT_QRCODE,
  KEY_SAVE.VERIFY_CODE,
  // The phone's id is its log-in at the API service and gives its password at the node vendor, on every network. The
  // vendor's record and the nodes have it in an e-mail address, and the nodes hold validator keys too.
  KEY_SAVE.DEVICE_ID,
  ...onAnyNetwork(KEYS.USER),
  ...onAnyNetwork(KEYS.LIST_DEVICE),
  // The key of the session with an outside wallet, where there is no secure store.
  'walletconnect',
]

export const isDumped = (key: string): boolean =>
  !MARKS_OF_LEFT_OUT.some(mark => key.includes(mark)) && !STAYS_ON_PHONE.includes(ownerOf(key))

/** With another list, the main network's keychains would be on the phone but gone from the app. */
export const isRestored = (key: string): boolean => isDumped(key) && ownerOf(key) !== KEYS.MASTER_KEY_LIST

const LOCKS: readonly string[] = [...onAnyNetwork(KEYS.PIN), KEYS.IS_BACKEDUP_ACCOUNT]

/**
 * A passcode, or the mark that allows one. That of a test network can shut the user out of the main network too: a
 * dump selects its network, and the way back lies behind the lock.
 */
export const isLock = (key: string): boolean => LOCKS.includes(key)

export const isFiller = (key: string): boolean => key.includes(FAKE_FULL_DISK_KEY) && !isKeychain(key)

export const isCache = (key: string): boolean => /^([^-]*-){1,2}cached$/.test(key) && !isKeychain(key)
