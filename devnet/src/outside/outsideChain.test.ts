/*
 * Tests that a refused deposit leaves the played chain untouched, and that a deposit which the
 * bridge failed to take is told again when the chain is next opened. Both tests go through
 * `start`, where the owner holds 10 DAI and must approve the vault before it can deposit.
 */
import * as AbiFunction from 'ox/AbiFunction'
import { newServiceAddress } from '../bridge/serviceAddress'
import { COINS } from '../seed/coins'
import { openRecords } from '../store/records'
import { ETHEREUM, openOutsideChain } from './outsideChain'
import { VAULTS } from './vault'

const OWNER = `0x${'11'.repeat(20)}`
const [VAULT] = VAULTS
const DAI = COINS.find(({ symbol }) => symbol === 'DAI')!
const TOKEN = DAI.contractID as `0x${string}`
const WALLET = newServiceAddress()
const ONE = 10n ** 18n

const approve = AbiFunction.from('function approve(address, uint256)')
const depositERC20 = AbiFunction.from('function depositERC20(address, uint256, string)')

/**
 * Passing the records of an earlier start opens the same chain again, as after a restart, with a
 * fresh mock for the bridge.
 */
const start = (records = openRecords(), vaultDeposit = jest.fn()) => {
  const options = { records, coins: { coins: () => COINS }, bridge: { vaultDeposit } }
  const chain = openOutsideChain(ETHEREUM, options, { owner: OWNER, coins: 1n, tokens: 10n })
  const send = (to: string, data: `0x${string}`, nonce?: number) =>
    chain.send({ from: OWNER, to, data, value: 0n, nonce })
  return {
    chain,
    records,
    vaultDeposit,
    allow: (units: bigint) => send(TOKEN, AbiFunction.encodeData(approve, [VAULT, units])),
    deposit: (units: bigint, wallet = WALLET, nonce?: number) =>
      send(VAULT, AbiFunction.encodeData(depositERC20, [TOKEN, units, wallet]), nonce),
  }
}

// Each row spoils one thing. The owner holds 10, so 11 exceeds the balance though 99 are allowed;
// 1n is far below 10^9, the base units that make one unit of the shielded coin; and nonce 0 was
// used up by the approval.
test.each([
  ['allowance', ONE, 2n * ONE, WALLET, 1],
  ['balance', 99n * ONE, 11n * ONE, WALLET, 1],
  ['receiver', ONE, ONE, 'nobody', 1],
  ['amount', ONE, 1n, WALLET, 1],
  ['nonce', ONE, ONE, WALLET, 0],
])('a deposit with a wrong %s changes nothing', (reason, allowed, units, wallet, nonce) => {
  const { chain, allow, deposit, vaultDeposit } = start()
  allow(allowed)
  // The word in the title must also occur in the error's message.
  expect(() => deposit(units, wallet, nonce)).toThrow(reason)
  // The nonce is 1 for the approval alone; the refused deposit doesn't count.
  expect([chain.balanceOf(OWNER, TOKEN), chain.nonceOf(OWNER)]).toEqual([10n * ONE, 1])
  expect(vaultDeposit).not.toHaveBeenCalled()
})

test('the bridge hears at the next start of a deposit that it missed', () => {
  const first = start()
  first.allow(ONE)
  first.vaultDeposit.mockImplementation(() => {
    throw new Error('killed')
  })
  // The error comes out of `send` after the state was written, so the deposit is already kept as
  // untold.
  expect(() => first.deposit(ONE)).toThrow('killed')

  const { chain, vaultDeposit } = start(first.records)
  // Opening the chain is enough to tell the bridge. 10^18 units of DAI arrive as 10^9 of the
  // shielded coin.
  expect(vaultDeposit.mock.calls.map(([told]) => told)).toMatchObject([
    { tokenID: DAI.tokenID, wallet: WALLET, amount: '1000000000' },
  ])
  expect([chain.balanceOf(OWNER, TOKEN), chain.balanceOf(VAULT, TOKEN)]).toEqual([9n * ONE, ONE])
})
