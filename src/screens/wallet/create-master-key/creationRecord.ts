import { useParam } from '@/utils/navigation/useNavigation'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    MasterKeyPhrase: { data: CreationRecord }
    VerifyPassphrase: { data: CreationRecord }
    InitVerifyPassphrase: { data: CreationRecord }
  }
}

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

/** The record that the screen was opened with. Without one, as after a push message, the screen fails: no key is made. */
export const useCreationRecord = (): CreationRecord => {
  const data = useParam('MasterKeyPhrase', 'data')
  if (typeof data?.name !== 'string') throw new Error('This screen was opened without a master key.')
  return data
}
