import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { QIVIDSTR } from 'chain-sdk'
import * as pausing from 'chain-sdk/src/chain/pause'
import { startDevnet, type Devnet } from '../index'
import { defaultPoolOf, DOLLAR } from '../seed/pools'
import { exchangeUser } from './exchangeUser'

// For tests that run the library's exchange client against the local network, over HTTP.

export const QIV = 1_000_000_000
export const USDT = DOLLAR.tokenID
export const USD = 10 ** DOLLAR.shadeDecimals
/** QIV against USDT */
export const POOL = defaultPoolOf(QIVIDSTR)!.poolID
export const FEE = 100

/** A network for the tests of one file. Every transaction gets its block at once, unless a test stops the blocks. */
export const networkForTests = () => {
  const folder = mkdtempSync(join(tmpdir(), 'exchange-client-'))
  let devnet: Devnet
  beforeAll(async () => {
    devnet = await startDevnet({ port: 0, folder, blockTime: 0 })
  })
  afterAll(async () => {
    await devnet.close()
    rmSync(folder, { recursive: true })
  })

  const goOn = () => {
    devnet.controls.confirm(true)
    devnet.chain.mine()
  }
  afterEach(() => {
    jest.restoreAllMocks()
    devnet.controls.heal()
    goOn()
  })

  return {
    get controls() {
      return devnet.controls
    },
    stopBlocks: () => devnet.controls.confirm(false),
    goOn,
    /** An account with 1,000 QIV in one coin, so many base units of USDT, and a ticket. */
    user: async (usdt = 1000 * USD) => {
      const user = await exchangeUser(devnet, 1000 * QIV)
      if (usdt) devnet.chain.give(user.account.PaymentAddress, USDT, usdt)
      const nftID = devnet.chain.giveTicket(user.account.PaymentAddress)
      return { ...user, nftID, balances: () => Promise.all([user.balance(), user.balance(USDT)]) }
    },
    /** The node refuses the transaction that follows so many others. */
    refuseAfter: (accepted: number) => {
      const sending = { path: '/node', body: 'sendtransaction' }
      if (accepted) devnet.controls.fail({ ...sending, times: accepted })
      const refusal = { Code: -1, Reason: '-1100', Message: 'Not now.' }
      devnet.controls.fail({ ...sending, answer: { status: 200, body: { Error: refusal } } })
    },
    /** No transaction reaches the node, and the pauses between the tries take no time. */
    cutOff: () => {
      devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'refused', times: 1000 })
      jest.spyOn(pausing, 'pause').mockResolvedValue()
    },
    /** Until the chain takes none of the transactions built so far. */
    letExpire: () => devnet.controls.moveClock(6 * 60_000),
  }
}

export type User = Awaited<ReturnType<ReturnType<typeof networkForTests>['user']>>
