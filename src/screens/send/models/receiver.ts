import { CONSTANT_KEYS } from '@/constants/keys'

/** The keys of the address book's two lists on this network: addresses inside the chain, and on other chains. */
export const IN_NETWORK_RECEIVERS: string = CONSTANT_KEYS.TALLY_STATE_RECEIVERS_IN_NETWORK
export const EXTERNAL_RECEIVERS: string = CONSTANT_KEYS.TALLY_STATE_RECEIVERS_OUT_NETWORK

/** A saved address. Times are milliseconds since the Unix epoch. */
export interface Receiver {
  /** Unique in its list, whatever the case. */
  name: string
  /** The entry's identity. */
  address: string
  /** The network family of the coin that was selected when it was saved. */
  rootNetworkName?: string
  tokenId?: string
  /** When it was last used. */
  recently?: number
  createdAt?: number
  updatedAt?: number | null
}

/** A saved address or one of the user's own, with the key of the list that goes with it. */
export type PickedReceiver = Receiver & { keySave: string }

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    FrequentReceivers: {
      onSelectedItem?: (entry: PickedReceiver) => void
      /** Only `false` lets rows be swiped away. */
      disabledSwipe?: boolean
      /** Offers only the outside addresses that suit the selected coin. */
      filterBySelectedPrivacy?: boolean
    }
    FrequentReceiversForm: {
      action?: 'create' | 'update'
      info: Partial<Receiver> & { toAddress?: string }
      keySave: string
      headerTitle: string
    }
  }
}
