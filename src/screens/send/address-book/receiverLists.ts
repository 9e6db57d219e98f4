import { CONSTANT_COMMONS } from '@/constants/commons'
import type { MasterKeyAccount } from '@/screens/wallet/models/MasterKeyModel'
import { accountServices } from '@/services/wallet/accountServices'
import { EXTERNAL_RECEIVERS, IN_NETWORK_RECEIVERS, type Receiver } from '../models/receiver'

/** `key` comes in lower case. */
export const filterAddressByKey = <List extends readonly Receiver[] | undefined>(list: List, key: string) =>
  list?.filter(({ name, address }) => [name, address].some(text => text?.toLowerCase().includes(key))) as List

/** The three that were used last; a short list needs no such short cut. */
export const getRecently = (list: readonly Receiver[]): Receiver[] =>
  list.length < 5
    ? []
    : list
        .filter(({ recently }) => recently)
        .sort((a, b) => b.recently! - a.recently!)
        .slice(0, 3)

export const isFieldExist = (field: keyof Receiver, value: unknown, message: string, list: readonly Receiver[]) =>
  list.some(entry => entry[field] === value) ? { error: true, message } : { error: false, message: '' }

const isEvm = (network = '') => CONSTANT_COMMONS.FACTORIES_EVM_NETWORK.includes(network)

export interface ReceiverSection {
  id: string
  label: string
  data: readonly Receiver[]
  keySave: string
}

export interface AddressBook {
  accounts: readonly MasterKeyAccount[]
  inNetwork: readonly Receiver[]
  external: readonly Receiver[]
  /** The default account's: nobody sends to himself. */
  ownAddress?: string
  /** Keeps only the outside addresses that this coin can be sent to. */
  coin?: { rootNetworkName?: string }
  keySearch: string
}

/** The user's keychains that have an account to show, then the two saved lists. */
export const sectionsOf = (book: AddressBook): ReceiverSection[] => {
  const { accounts, inNetwork, external, ownAddress, coin, keySearch } = book
  const section = (id: string, label: string, entries: readonly Receiver[], keySave: string) => ({
    id,
    label,
    data: filterAddressByKey(entries, keySearch),
    keySave,
  })
  const isOther = ({ address }: Receiver) => address !== ownAddress
  const suitsCoin = ({ rootNetworkName: network }: Receiver) =>
    !coin || network === coin.rootNetworkName || (isEvm(network) && isEvm(coin.rootNetworkName))

  const keychains = [...new Set(accounts.map(({ MasterKeyName }) => MasterKeyName))].map(keychain => {
    const entries = accounts
      .filter(({ MasterKeyName }) => MasterKeyName === keychain)
      // The rows hold private keys, and entries travel as navigation parameters.
      .map(row => ({ name: accountServices.getAccountName(row), address: accountServices.getPaymentAddress(row) }))
    return section(`keychain ${keychain}`, keychain, entries.filter(isOther), IN_NETWORK_RECEIVERS)
  })
  return [
    ...keychains.filter(({ data }) => data.length),
    section('inside', 'Quorlan addresses', inNetwork.filter(isOther), IN_NETWORK_RECEIVERS),
    section('outside', 'External addresses', external.filter(suitsCoin), EXTERNAL_RECEIVERS),
  ]
}
