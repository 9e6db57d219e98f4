import { CONSTANT_KEYS } from '@/constants/keys'
import { deviceGetters, deviceSetters } from './LocalStoreDevices'
import { getValue, readList, readValue, saveValue, type Read } from './LocalStoreValues'
import { readUserInfo, saveUserInfo } from './node/vendorUserStore'
import { jsonWithoutKeys } from './node/withoutKeys'
import { DECIMAL_SEPARATOR_KEY } from './separatorSettings'

/** Those taken from `CONSTANT_KEYS` differ by network. */
export const KEY_SAVE = {
  USER: CONSTANT_KEYS.USER,
  LIST_DEVICE: CONSTANT_KEYS.LIST_DEVICE,
  DEX_HISTORY: CONSTANT_KEYS.DEX_HISTORY,
  PIN: CONSTANT_KEYS.PIN,
  DECIMAL_SEPARATOR: DECIMAL_SEPARATOR_KEY,
  VERIFY_CODE: '$verify_code',
  ACCOUNT_QRCODE: '$account_qrcode',
  DEVICE_ID: '$device_id',
  SCREEN_STAKE_GUIDE: CONSTANT_KEYS.SCREEN_STAKE_GUIDE,
  WEBVIEW: '$webview',
  PROVIDE_TXS: CONSTANT_KEYS.PROVIDE_TXS,
  NODECLEARED: '$node_cleared',
  SHIP_ADDRESS: '$ship_address',
  MASTER_KEY_LIST: CONSTANT_KEYS.MASTER_KEY_LIST,
} as const

/** A keychain in the stored list. Its phrase and wallet lie encrypted under a name of their own. */
export interface StoredMasterKey {
  name: string
  isActive?: boolean
  isMasterless?: boolean
  deletedAccountIds?: number[]
}

type Fields = Record<string, unknown>

const dexHistoryKey = (storageName: string) => `${storageName}-dex-histories`

const getters = (read: Read) => ({
  getValue: read,
  getUserInfo: () => readUserInfo(read),
  /** The older exchange's history from before histories were kept per keychain. */
  getOldDexHistory: <Item = Fields>() => readList<Item>(read, KEY_SAVE.DEX_HISTORY),
  getDexHistory: <Item = Fields>(storageName: string) => readList<Item>(read, dexHistoryKey(storageName)),
  getPIN: async () => (await read(KEY_SAVE.PIN)) ?? '',
  getDecimalSeparator: async () => (await read(KEY_SAVE.DECIMAL_SEPARATOR)) ?? null,
  getVerifyCode: async () => (await read(KEY_SAVE.VERIFY_CODE)) ?? null,
  /** The JSON text as it is stored. */
  getAccountWithQRCode: async () => (await read(KEY_SAVE.ACCOUNT_QRCODE)) ?? null,
  getDeviceId: async () => (await read(KEY_SAVE.DEVICE_ID)) ?? '',
  getProvideTxs: <Item = Fields>() => readList<Item>(read, KEY_SAVE.PROVIDE_TXS),
  getUriWebviewCommunity: async () => (await read(KEY_SAVE.WEBVIEW)) ?? null,
  getNodeCleared: async () => (await read(KEY_SAVE.NODECLEARED)) ?? null,
  getShipAddress: async (): Promise<Fields> => JSON.parse((await read(KEY_SAVE.SHIP_ADDRESS)) ?? '{}'),
  getMasterKeyList: () => readList<StoredMasterKey>(read, KEY_SAVE.MASTER_KEY_LIST),
  ...deviceGetters(read),
})

/** An entry's phrase and open wallet are never stored here. */
const setMasterKeyList = (
  list: readonly (StoredMasterKey & { wallet?: unknown; mnemonic?: unknown; passphrase?: unknown })[],
): Promise<void> =>
  saveValue(
    KEY_SAVE.MASTER_KEY_LIST,
    JSON.stringify(list.map(({ wallet: _wallet, mnemonic: _mnemonic, passphrase: _passphrase, ...entry }) => entry)),
  )

const setters = {
  saveValue,
  saveUserInfo,
  saveDexHistory: (list: readonly unknown[], storageName: string) =>
    saveValue(dexHistoryKey(storageName), JSON.stringify(list)),
  savePIN: (hash: string) => saveValue(KEY_SAVE.PIN, hash),
  saveDecimalSeparator: (separator: string) => saveValue(KEY_SAVE.DECIMAL_SEPARATOR, separator),
  saveVerifyCode: (code: string) => saveValue(KEY_SAVE.VERIFY_CODE, code),
  saveAccountWithQRCode: (account: object) => saveValue(KEY_SAVE.ACCOUNT_QRCODE, jsonWithoutKeys(account)),
  saveDeviceId: (id: string) => saveValue(KEY_SAVE.DEVICE_ID, id),
  saveProvideTxs: (list: readonly unknown[] = []) => saveValue(KEY_SAVE.PROVIDE_TXS, JSON.stringify(list)),
  setUriWebviewCommunity: (uri: string) => saveValue(KEY_SAVE.WEBVIEW, uri),
  setNodeCleared: (text: string) => saveValue(KEY_SAVE.NODECLEARED, text),
  setShipAddress: (address: object = {}) => saveValue(KEY_SAVE.SHIP_ADDRESS, JSON.stringify(address)),
  setMasterKeyList,
  ...deviceSetters,
}

/**
 * The app's small values on the phone, as objects and lists. The getters take a failed read for a missing
 * value; those of `strict` reject, for callers that write back what they read or decide by "nothing stored".
 */
export const LocalStore = { ...getters(getValue), ...setters, strict: getters(readValue) }
