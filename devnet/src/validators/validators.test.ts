/*
 * Plays the life of a validator on a devnet of its own for each test: staking, earning, unstaking
 * and getting the stake back. Requests go through the account or a bare spender, the answers are
 * read over HTTP, and the clock is moved instead of waiting for terms to pass. The journal lies in
 * a temporary folder, which lets a test close the devnet and start it again with the same stakes.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { ACCOUNT_CONSTANT, AccountWallet, QIVIDSTR, Wallet } from 'chain-sdk'
import { MetadataType, STAKING_ADDRESS } from 'chain-sdk/protocol'
import { BLOCK_TIME } from '../chain/createChain'
import { startDevnet, type Devnet } from '../index'
import { exchangeUser } from '../testing/exchangeUser'
import { createSpender } from '../testing/spender'
import { BLOCK_REWARD, TERM } from './stakes'

const STAKE = ACCOUNT_CONSTANT.StakingAmount
const request = { transfer: { fee: 100 }, extra: { version: 2 } }
let folder: string
let devnet: Devnet

/**
 * Assigns the shared variable, so that helpers and afterEach work with the devnet started last.
 * The folder stays the same within a test.
 */
const start = async (port = 0) => (devnet = await startDevnet({ port, folder, blockTime: 0 }))
const tick = () => new Promise(resolve => setTimeout(resolve, 50))
/** Rewards are counted by the clock, from a request's block: that mustn't be the one after the request's own time. */
const earlyInBlock = async () => {
  // Waits out the second half of a block, which leaves at least about half a block for the request
  // to be written in.
  while (Date.now() % BLOCK_TIME > BLOCK_TIME / 2) await tick()
}
/**
 * Gives the Result of a good answer and the bare status number of a failed one, so a test can
 * expect 503 directly.
 */
const post = async (path: string, body: unknown, token = '') => {
  const headers = { Authorization: `Bearer ${token}` }
  const reply = await fetch(devnet.url + path, { method: 'POST', body: JSON.stringify(body), headers })
  return reply.ok ? ((await reply.json()) as { Result: never }).Result : reply.status
}
/**
 * The unknown code adds no entry to the answer, so the first entry belongs to the node asked for.
 */
const infoOf = async (asked: object) => {
  const { Token } = (await post('/api/auth/new-token', { DeviceID: 'a', DeviceToken: 'b' })) as never
  return ((await post('/api/shadenode/get-node-info', [asked, { QRCode: 'unknown' }], Token)) as never)[0]
}
const operator = async () => {
  // The 1000 above the stake pays the fees of 100, so the stake itself can be locked whole.
  const { account, balance } = await exchangeUser(devnet, STAKE + 1000)
  const { BLSPublicKey: BLS, ValidatorKey, PaymentAddress } = account.getDeserializeInformation()
  return { account, balance, BLS, ValidatorKey, PaymentAddress }
}

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'validators-'))
  return start()
})
afterEach(async () => {
  await devnet.close()
  rmSync(folder, { recursive: true })
})

test('a stake earns with every block until its unstake, and comes back once, also across a restart', async () => {
  const { account, balance, BLS, PaymentAddress } = await operator()
  const withdraw = () =>
    account.createAndSendWithdrawRewardTx({ ...request, transfer: { fee: 100, tokenID: QIVIDSTR } })
  // Turns a transaction's time into a block number the way the stakes count, to work out the
  // expected reward independently.
  const blockOf = ({ txId }: { txId: string }) => Math.floor(devnet.chain.transaction(txId)!.time / BLOCK_TIME)
  await expect(withdraw()).rejects.toThrow('no reward')
  await expect(account.createAndSendStopAutoStakingTx(request)).rejects.toThrow('not staked')

  await earlyInBlock()
  const first = blockOf(await account.createAndSendStakingTx(request))
  expect(await infoOf({ BLS })).toMatchObject({ BLS, IsInAutoStaking: true, IsAutoStake: true, IsInCommittee: false })
  // After one full term the validator changes from waiting to the committee, as floor(TERM / TERM)
  // is odd.
  devnet.controls.moveClock(TERM)
  expect(await account.stakerStatus()).toMatchObject({ Role: 1, IsAutoStake: true })
  await withdraw()
  // Two fees, for the stake and this withdrawal, leave 800 of the 1000; anything above that is
  // reward. The refused requests before cost nothing.
  const paid = (await balance()) - 800
  expect(paid).toBeGreaterThan(0)

  devnet.controls.moveClock(10 * TERM)
  await earlyInBlock()
  const last = blockOf(await account.createAndSendStopAutoStakingTx(request))
  await expect(account.createAndSendStopAutoStakingTx(request)).rejects.toThrow('already')
  await tick()
  expect(await infoOf({ BLS })).toMatchObject({ IsInAutoStaking: true, IsAutoStake: false })
  // Goes well past the one term for which the stake stays locked after the unstake. These terms
  // must add nothing to the reward.
  devnet.controls.moveClock(5 * TERM)
  await tick()
  await devnet.close()
  // The same port is used again because the account's client still asks at the old address.
  await start(Number(new URL(devnet.url).port))
  await tick()

  // Only the blocks between stake and unstake count: with the stake in block 10 and the unstake in
  // block 25, it would be 15 rewards.
  const earned = (last - first) * Number(BLOCK_REWARD)
  Wallet.RpcClient = account.rpc
  expect(await AccountWallet.getRewardAmount(PaymentAddress)).toEqual({ [QIVIDSTR]: earned - paid })
  // The stake is no longer running, yet its record remains and still owes the part not withdrawn.
  expect(await infoOf({ BLS })).toMatchObject({ IsInAutoStaking: false, Rewards: [{ Amount: earned - paid }] })
  await withdraw()
  // Four fees in all leave 600 of the 1000. The stake is in the sum once, so a second return after
  // the restart would show here.
  expect(await balance()).toBe(STAKE + 600 + earned)
  await expect(withdraw()).rejects.toThrow('no reward')
})

test('a stranger can neither end a stake nor hurry its return', async () => {
  const { account, BLS } = await operator()
  await account.createAndSendStakingTx(request)
  const stranger = createSpender(devnet.chain)
  devnet.chain.give(stranger.address, QIVIDSTR, 1000)
  const ask = (Type: number, to = stranger.address) =>
    stranger.pay({ to, tokenID: QIVIDSTR, amount: 1n, metadata: { Type, ValidatorKey: BLS } })

  // The chain refuses during the call itself, hence the wrapping function instead of a rejected
  // promise.
  expect(() => ask(MetadataType.STOP_AUTO_STAKE)).toThrow('somebody else')
  // With the stake now ending, the return is refused because of who asks, not because no unstake
  // came before.
  await account.createAndSendStopAutoStakingTx(request)
  expect(() => ask(MetadataType.RETURN_STAKE)).toThrow('Only the network')
  expect(() => ask(MetadataType.REWARD_RESERVE, STAKING_ADDRESS)).toThrow('Only the network')
})

test('the played virtual node tells the key that it was started with, until it is stopped', async () => {
  const { BLS, ValidatorKey, PaymentAddress } = await operator()
  const askKey = () => post('/getpublickeymining', { method: 'getpublickeymining', params: [] })
  // A payment address is no validator key, so nothing is started.
  expect(devnet.controls.runVirtualNode(PaymentAddress)).toBe(false)
  devnet.controls.runVirtualNode(ValidatorKey)
  expect(await askKey()).toEqual([`bls:${BLS}`])
  devnet.controls.stopVirtualNode()
  expect(await askKey()).toBe(503)
})

test('the monitor knows a device with the stake of its maker', async () => {
  const { BLS, ValidatorKey, PaymentAddress } = await operator()
  const page = async () => (await fetch(`${devnet.url}/monitor/monitor-detail?mpk=${BLS}`)).text()
  // The operator has not staked, so the state found further down can come only from the stake of
  // the device.
  expect(await page()).toContain('not staked')
  const device = { qrCode: 'QN-2400-100001', productId: 'product', validatorKey: ValidatorKey }
  devnet.controls.fundDevice({ ...device, paymentAddress: PaymentAddress })
  devnet.controls.moveClock(120_000)
  // `[^]*` also matches line breaks, so the state and the reward may stand apart in the page.
  expect(await page()).toMatch(/Waiting to be selected[^]*0\.02 QIV/)
})
