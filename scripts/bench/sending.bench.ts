/*
 * Measures an account with 10,000 small coins: its first balance, the building of a payment that
 * spends as many coins as one transaction may, and the longest time that this building blocks the
 * event loop. The coins are given and mined on a local network, and the balance is asked before
 * any payment is built. The price of a single signature, taken in the same process, is the
 * yardstick.
 */
import { randomBytes } from 'node:crypto'
import { monitorEventLoopDelay } from 'node:perf_hooks'
import { constants, PrivacyVersion, QIVIDSTR, Wallet } from 'chain-sdk'
import { signHash, verifySignature } from 'chain-sdk/src/keys/sign'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import { startDevnet } from 'devnet'
import { milliseconds, timeOf, type Row } from './row'

const COINS = 10_000
const VERSION = PrivacyVersion.ver2

/** An account with very many small coins, and a payment that needs as many of them as a transaction may spend. */
export default async (): Promise<Row[]> => {
  const network = await startDevnet({ port: 0, blockTime: 1_000_000 })
  Wallet.RandomBytesFunc = length => new Uint8Array(randomBytes(length))
  const storage = new MemoryStorage()
  const wallet = Object.assign(new Wallet(), { RpcClient: `${network.url}/node`, Storage: storage })
  await wallet.init('00'.repeat(16), storage, '$testnet-master-bench')
  const account = wallet.getAccountByName('Anon')!
  for (let coin = 0; coin < COINS; coin++) network.chain.give(account.PaymentAddress, QIVIDSTR, 1000)
  network.chain.mine()

  // Timed once, without a median, since a second call would no longer be a first look.
  const began = performance.now()
  await account.getBalance({ tokenID: QIVIDSTR, version: VERSION })
  const firstLook = performance.now() - began

  // Stops just before the transaction would be sent, so that every run finds the same coins.
  const build = () =>
    account
      .createAndSendNativeToken({
        transfer: {
          qivPayments: [{ PaymentAddress: account.PaymentAddress, Amount: constants.MAX_INPUT_PER_TX * 1000 - 100 }],
          fee: 100,
        },
        extra: {
          version: VERSION,
          // The handler is reached when the transaction is ready. The amount and the fee add up to
          // exactly 1000 for each input allowed, so all of those inputs are needed: at a maximum
          // of 30, 29,900 + 100 = 30,000.
          txHandler: () => {
            throw new Error('built')
          },
        },
      })
      .catch((error: Error) => {
        // A build that fails for another reason must not pass for a fast one.
        if (error.message !== 'built') throw error
      })
  // A first build outside the clock, so that one-time work does not count.
  await build()
  const delay = monitorEventLoopDelay({ resolution: 1 })
  delay.enable()
  // Gives the monitor time to start; the reset then drops what it has recorded so far.
  await new Promise(resolve => setTimeout(resolve, 50))
  delay.reset()
  // The time is the median of 21 builds, while the delay keeps the worst pause of them all.
  const building = await timeOf(build, 21)
  // Stops before the signatures are timed, so that their work is not taken for a pause of the
  // building.
  delay.disable()

  const hash = new Uint8Array(32)
  const signature = await timeOf(() => signHash(account.keys.privateKey, hash))
  const check = await timeOf(() =>
    verifySignature(account.keys.publicKey, signHash(account.keys.privateKey, hash), hash),
  )

  await network.close()

  // The monitor counts in nanoseconds: dividing by 1e6 gives the milliseconds shown, and the limit
  // of 100e6 is 100 ms.
  const yardstick = `one signature ${milliseconds(signature)}`
  return [
    {
      what: `Build and sign a payment with ${constants.MAX_INPUT_PER_TX} of ${COINS} coins`,
      measured: milliseconds(building),
      yardstick,
      wanted: 'under 300 ms',
      good: building < 300,
    },
    {
      what: 'Longest time without a frame while doing so',
      measured: milliseconds(delay.max / 1e6),
      yardstick,
      wanted: 'under 100 ms',
      good: delay.max < 100e6,
    },
    {
      what: `First look at an account with ${COINS} coins`,
      measured: milliseconds(firstLook),
      yardstick: `one signature and its check ${milliseconds(check)}`,
      wanted: 'under 1000 ms',
      good: firstLook < 1000,
    },
  ]
}
