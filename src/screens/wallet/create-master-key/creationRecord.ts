/** What the screens of a new master key hand on to each other, as the parameter `data`. */
export interface CreationRecord {
  name: string
  /** It is the first key on this device. */
  isInit?: boolean
  /** The recovery phrase, once there is one. */
  mnemonic?: string
  /** The phrase of an existing master key is to be shown, and nothing made. */
  isBackUp?: boolean
}
