/*
 * Checks how a node's colour, and whether it can be unstaked or updated, follow from its stored
 * fields. Each table row is built into a `Device` of its own, whose getters are then read.
 */
import { Device, type MinerInfo } from './Device'
import { STATUS_COLORS } from './nodeStatus'

const { idle, staked, unstaking, working } = STATUS_COLORS
const account = { AccountName: 'Node' }

// The rows rest on the order of checks in `StatusColor`: with `isOnline: 0` a staked device is
// idle, yet it can still be unstaked.
test.each<[string, MinerInfo, color: string, isUnstakable: boolean]>([
  ['MINER', {}, staked, false],
  ['MINER', { Status: 2 }, staked, true],
  ['MINER', { Status: 2, account: null }, staked, false],
  ['MINER', { Status: 2, isOnline: 0 }, idle, true],
  ['MINER', { Status: 2, pendingUnstake: true }, unstaking, false],
  ['MINER', { Status: 2, status: 'committee' }, working, true],
  ['MINER', { Status: 2, isUnstaked: true }, idle, false],
  ['MINER', { Status: 2, isUnstaked: true, status: 'waiting' }, unstaking, false],
  ['VIRTUAL', {}, idle, false],
  ['VIRTUAL', { stakeTx: 'tx' }, staked, false],
  ['VIRTUAL', { status: 'waiting', isAutoStake: true }, staked, true],
  ['VIRTUAL', { status: 'committee', isAutoStake: true, unstakeTx: 'tx' }, unstaking, false],
])('a %s node with %j is shown in %s; it can be unstaked: %s', (product_type, info, color, isUnstakable) => {
  // `info` comes last, so that `account: null` in a row takes the account away.
  const node = new Device({ product_type, minerInfo: { account, ...info } })
  expect([node.StatusColor, node.IsUnstakable]).toEqual([color, isUnstakable])
})

test.each<[MinerInfo, boolean]>([
  [{ firmware: '1', latestFirmware: '2' }, true],
  [{ firmware: '2', latestFirmware: '2' }, false],
  [{ latestFirmware: '2' }, false],
  [{ firmware: '1', latestFirmware: '2', ipAddress: '' }, false],
  [{ firmware: '2', latestFirmware: '2', validatorKey: 'p1' }, true],
])('a device with %j is offered an update: %s', (info, isOffered) => {
  // No `product_type` is given, so the template's device type applies, which an update needs.
  const node = new Device({ product_id: 'p1', minerInfo: { account, ipAddress: '10.0.0.5', ...info } })
  expect(node.IsUpdateFirmware).toBe(isOffered)
})
