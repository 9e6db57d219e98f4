import type { ComponentType } from 'react'
import NothingToShow from '@/components/layout/NothingToShow'
import { withLayout_2 } from '@/components/layout/withLayout'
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

/** Hands a screen the record that it was opened with. Without one, as after a push message, no key is made. */
export const withCreationRecord = (title: string, Screen: ComponentType<{ data: CreationRecord }>) => {
  const Nothing = withLayout_2(NothingToShow)
  return function WithCreationRecord() {
    const data = useParam('MasterKeyPhrase', 'data')
    return typeof data?.name === 'string' ? <Screen data={data} /> : <Nothing title={title} />
  }
}
