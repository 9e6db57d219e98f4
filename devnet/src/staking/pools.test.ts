/*
 * Runs the staking client against a local network whose clock moves only on command, and compares
 * rewards, balances and histories to the base unit. The tests share one network and its folder, so
 * each makes its own users and tickets. A restart closes the network and opens it again on the
 * same folder, which shows what outlasts the process.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { QIVIDSTR, TX_STAKING_STATUS } from 'chain-sdk'
import { MetadataType, STAKING_POOLS_ADDRESS } from 'chain-sdk/protocol'
import { transact, type Plan } from 'chain-sdk/src/account/transact'
import { startDevnet, type Devnet } from '../index'
import { exchangeUser } from '../testing/exchangeUser'

const QIV = 1_000_000_000
/**
 * The same 365 days by which the pools count a year, so a move by `YEAR` earns exactly the yearly
 * rate.
 */
const YEAR = 365 * 24 * 60 * 60 * 1000
const fee = 100

// Only the control moves the clock, so rewards are exact.
jest.spyOn(Date, 'now').mockReturnValue(Date.now())

const folder = mkdtempSync(join(tmpdir(), 'staking-'))
let devnet: Devnet
const start = async (port = 0) => {
  devnet = await startDevnet({ port, folder, blockTime: 0 })
}
const restart = async () => {
  // The port stays the same because clients made before the restart still call the old address.
  await devnet.close()
  await start(Number(new URL(devnet.url).port))
}

beforeAll(() => start())
afterAll(async () => {
  await devnet.close()
  rmSync(folder, { recursive: true })
})

/**
 * Gives a new user 1000 QIV and a ticket, then stakes `amount` for it. Another coin is handed out
 * in just the staked amount, so its balance is 0 until something is paid back; fees still come
 * from the QIV.
 */
const staker = async (amount: number, tokenID = QIVIDSTR) => {
  const user = await exchangeUser(devnet, 1000 * QIV)
  if (tokenID !== QIVIDSTR) devnet.chain.give(user.account.PaymentAddress, tokenID, amount)
  const nftID = devnet.chain.giveTicket(user.account.PaymentAddress)
  await user.client.stakeCreateRequestTx({ fee, tokenID, tokenAmount: String(amount), nftID })
  const request = { fee, nftID, stakingTokenID: tokenID }
  return {
    ...user,
    nftID,
    unstake: (unstakingAmount: number) => user.client.stakeWithdrawRequestTx({ ...request, unstakingAmount }),
    harvest: () => user.client.stakeWithdrawRewardRequestTx(request),
  }
}

test('a stake earns its yield out of the reserve, and is paid once through lost answers and restarts', async () => {
  const { client, balance, nftID, unstake, harvest } = await staker(100 * QIV)
  const issued = String(devnet.chain.supply(QIVIDSTR).issued)
  devnet.controls.moveClock(YEAR)
  await unstake(50 * QIV)
  devnet.controls.moveClock(YEAR)
  await restart()
  // 100 QIV at 21% earn 21 in the first year, the remaining 50 earn 10.5 in the second.
  const reward = { [QIVIDSTR]: 31.5 * QIV }
  expect(await client.getStakingData()).toEqual([{ tokenId: QIVIDSTR, nftId: nftID, amount: 50 * QIV, reward }])
  expect((await client.getStakingPool())[0]).toMatchObject({ tokenId: QIVIDSTR, amount: 50 * QIV, apy: 21 })

  devnet.controls.confirm(false)
  // The answer to the sending is lost twice, yet the harvest must end up on the chain once.
  devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'lost', times: 2 })
  await harvest()
  expect((await client.getStakingHistories())[0]).toMatchObject({ statusStr: 'Pending', respondTx: '' })
  // The waiting harvest holds the user's only ticket, so a second request has none to use.
  await expect(unstake(1)).rejects.toThrow('spare tickets')
  await restart()
  await restart()

  // Refused because the harvest went through and took the whole reward; a second payment would
  // show in the balance below.
  await expect(harvest()).rejects.toThrow('no reward')
  await unstake(50 * QIV)
  expect(await client.getStakingData()).toEqual([])
  // 1000 - 100 staked + 50 + 31.5 + 50 paid back, less the fees of the four requests that went
  // through; refused ones cost nothing.
  expect(await balance()).toBe(1031.5 * QIV - 4 * fee)
  // Rewards are paid out of the reserve, so no new coins are issued for them.
  expect(String(devnet.chain.supply(QIVIDSTR).issued)).toBe(issued)
  const done = { status: TX_STAKING_STATUS.TXSTATUS_SUCCESS, nftid: nftID, respondTx: expect.stringMatching(/./) }
  // Newest first. A stake is answered by no payment, hence its empty `respondTx`.
  expect(await client.getStakingHistories()).toMatchObject([
    { ...done, typeStr: 'Unstake', amount: 50 * QIV },
    { ...done, typeStr: 'Withdraw reward', rewardTokens: reward },
    { ...done, typeStr: 'Unstake' },
    { ...done, typeStr: 'Stake', amount: 100 * QIV, respondTx: '' },
  ])
})

test('rewards in two coins end with the reserve and never touch a stake', async () => {
  const { client } = await exchangeUser(devnet)
  const { tokenId } = (await client.getStakingPool())[1]!
  // Read before anyone stakes: stakes go to the same address and would be counted as reserve.
  const reserve = Number(devnet.chain.balance(STAKING_POOLS_ADDRESS, tokenId))
  // At 3% a year or more in the staked coin, the first stake is due at least three times the
  // reserve, so its harvest is cut to what is there and leaves nothing for the second.
  const [first, second] = [await staker(100 * reserve, tokenId), await staker(reserve, tokenId)]
  devnet.controls.moveClock(YEAR)
  await first.harvest()
  expect(await first.balance(tokenId)).toBe(reserve)
  expect(await first.balance()).toBeGreaterThan(1000 * QIV)
  await expect(second.harvest()).rejects.toThrow('no reward')
  await first.unstake(100 * reserve)
  await second.unstake(reserve)
  // The stake comes back whole although the reserve is used up.
  expect(await second.balance(tokenId)).toBe(reserve)
})

test('hand-made requests are refused and cost nothing', async () => {
  const [{ account, nftID, balance }, other] = [await staker(500), await staker(500)]
  // Builds the request by hand and sends it with `transact`, so that the chain's own checks have
  // to refuse it. `more` comes last and can replace the coin or name another ticket.
  const { POOL_STAKE, POOL_UNSTAKE, POOL_OPEN } = MetadataType
  const plan = (Type: number, Amount: string, paid = 0n, more = {}): Plan => ({
    outputs: paid ? [{ address: STAKING_POOLS_ADDRESS, tokenID: QIVIDSTR, amount: paid }] : [],
    ticket: nftID,
    metadata: { Type, TokenID: QIVIDSTR, Amount, ...more },
  })
  const cases: [Plan, string][] = [
    [plan(POOL_STAKE, '0'), 'above 0'],
    [plan(POOL_STAKE, '10', 9n), 'does not pay'],
    [plan(POOL_STAKE, '10', 10n, { TokenID: 'f'.repeat(64) }), 'no staking pool'],
    [{ ...plan(POOL_STAKE, '10', 10n), ticket: undefined }, 'needs a ticket'],
    [plan(POOL_UNSTAKE, '501'), 'more than'],
    [plan(POOL_UNSTAKE, '-1'), 'no Amount'],
    [{ ...plan(POOL_UNSTAKE, '1', 0n, { NftID: other.nftID }), ticket: undefined }, 'not yours'],
    [plan(POOL_OPEN, '1', 1n, { TokenID: 'f'.repeat(64) }), 'Only the network'],
  ]
  const before = await balance()
  for (const [request, reason] of cases) await expect(transact(account, request)).rejects.toThrow(reason)
  expect(await balance()).toBe(before)
})

test('nonsense from the service is an error', async () => {
  const { client } = await exchangeUser(devnet)
  // The status is 200, so only the shape of the row can tell the client that something is wrong.
  devnet.controls.fail({ path: '/staking/pools', answer: { status: 200, body: { Result: [{ id: 1 }] } } })
  await expect(client.getStakingPool()).rejects.toThrow('did not answer')
})
