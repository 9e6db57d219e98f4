import { LocalStore } from '@/services/LocalStore'
import { provide } from '../api/provideApi'
import { isAlreadyReported, isRefusedForGood } from './provideReports'

/** A provision that an earlier version of the app paid and could not report. */
export interface StoredProvideTx {
  paymentAddress: string
  txId: string
  signPublicKeyEncode: string
  /** Base units. */
  value: number
}

const isSettled = ({ paymentAddress, txId, signPublicKeyEncode, value }: StoredProvideTx): Promise<boolean> =>
  provide(paymentAddress, txId, signPublicKeyEncode, value).then(
    () => true,
    error => isAlreadyReported(error) || isRefusedForGood(error),
  )

/** Sends all of them again and keeps those that may still be taken. Tells whether there were any. */
export const resendProvideTxs = async (): Promise<boolean> => {
  const stored = await LocalStore.getProvideTxs<StoredProvideTx>()
  if (!stored.length) return false
  const settled = await Promise.all(stored.map(isSettled))
  await LocalStore.saveProvideTxs(stored.filter((_, index) => !settled[index]))
  return true
}
