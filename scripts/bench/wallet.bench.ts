import { randomBytes } from 'node:crypto'
import { isPaymentAddress, Wallet } from 'chain-sdk'
import { signHash } from 'chain-sdk/src/keys/sign'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import { milliseconds, timeOf, type Row } from './row'

const ACCOUNTS = 200
const KEY = '00'.repeat(16)
const CALLS = 1000

/** A keychain with very many accounts: opening it, and what the app asks on every draw. */
export default async (): Promise<Row[]> => {
  Wallet.RandomBytesFunc = length => new Uint8Array(randomBytes(length))
  const Storage = new MemoryStorage()
  const Name = '$testnet-master-bench'
  const made = Object.assign(new Wallet(), { Storage })
  await made.init(KEY, Storage, Name)
  for (let number = 1; number < ACCOUNTS; number++) await made.createNewAccount(`account ${number}`)
  await made.save()

  const open = () => Object.assign(new Wallet(), { Storage, Name }).loadWallet(KEY)
  const opening = await timeOf(open)
  const wallet = await open()
  const address = wallet.getAccountByName('Anon')!.PaymentAddress
  const often = async (call: () => unknown) =>
    (await timeOf(() => {
      for (let count = 0; count < CALLS; count++) call()
    })) / CALLS
  const polling = await often(() => {
    const account = wallet.getAccountByName(`account ${ACCOUNTS - 1}`)!
    return [account.getProgressTx(), account.getDebugMessage()]
  })
  const checking = await often(() => isPaymentAddress(address.slice(1)))

  const hash = new Uint8Array(32)
  const yardstick = `one signature ${milliseconds(await timeOf(() => signHash(hash, hash)))}`
  const rowOf = (what: string, time: number, most: number): Row => ({
    what,
    measured: time < 0.1 ? `${(time * 1000).toFixed(1)} µs` : milliseconds(time),
    yardstick,
    wanted: `under ${most < 1 ? `${most * 1000} µs` : `${most} ms`}`,
    good: time < most,
  })
  return [
    rowOf(`Open a keychain with ${ACCOUNTS} accounts`, opening, 100),
    rowOf('One poll of a transaction’s progress', polling, 0.1),
    rowOf('One check of a mistyped address', checking, 0.1),
  ]
}
