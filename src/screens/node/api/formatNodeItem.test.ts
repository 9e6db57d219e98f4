/*
 * Checks how a node's record changes when the service's report and the chain's view of its own
 * stake transactions come in. The first table feeds reports through formatNodeItemFromApi and
 * reads the resulting flags. The others set a transaction hash on the node and watch when it stops
 * counting, with the chain look-up or the clock under the test's control.
 */
import { QIV } from '@/constants/coins'
import { chainRpcService } from '@/services/chainRpcService'
import { Device } from '@/services/node/Device'
import { combineNodesInfoToObject, type NodeInfo } from '../models/nodeInfo'
import { checkValidNode } from '../models/withdrawable'
import { combineNode } from './combineNode'
import { formatNodeItemFromApi } from './formatNodeItem'

/**
 * The BLS key equals the node's publicKeyMining and the virtual record's key, which is how the
 * three are matched.
 */
const account = { AccountName: 'Anon', BLSPublicKey: 'bls', ValidatorKey: 'validator', PublicKeyCheckEncode: 'public' }
const lookUp = jest.spyOn(chainRpcService, 'getTransactionByHash')

const nodeOf = (product_type: string) =>
  new Device({
    product_type,
    keyInfo: { publicKeyMining: 'bls' },
    minerInfo: { qrCodeDeviceId: 'qr', Status: 2, account },
  })
const earning = (Amount: number) => ({ Rewards: [{ TokenID: QIV.id, Amount }] })
const STAKED = { IsInAutoStaking: true, IsAutoStake: true, IsStaked: true }

// The last column names the flags that hold. Rewards of 1 suffice for a virtual node, whereas a
// device still staked needs more than 100: 100 fails and 101 passes. Once the device is unstaked,
// 1 is enough there too.
test.each<[string, NodeInfo, string]>([
  ['VIRTUAL', {}, ''],
  ['VIRTUAL', { ...STAKED, ...earning(1) }, 'staked unstakable rewards'],
  ['VIRTUAL', { IsInCommittee: true }, 'staked unstaking'],
  ['MINER', { ...STAKED, ...earning(100) }, 'staked unstakable'],
  ['MINER', { ...STAKED, ...earning(101) }, 'staked unstakable rewards'],
  ['MINER', { ...STAKED, PendingUnstake: true }, 'staked unstaking'],
  ['MINER', { IsUnstaked: true, ...earning(1) }, 'rewards'],
  ['MINER', { IsUnstaked: true, IsStaked: true, ...earning(500) }, ''],
  ['MINER', { IsUnstaked: true, ...STAKED }, 'staked unstakable'],
  ['MINER', { IsUnstaked: true, IsInAutoStaking: true }, 'staked unstaking'],
])('a %s node of which the service says %j is "%s"', async (type, info, words) => {
  // A device's report is found by its QR code and a virtual node's by its BLS key, so each gets
  // only its own.
  const infos = combineNodesInfoToObject([
    { ...info, ...(type === 'MINER' ? { QRCode: 'qr', BLS: '' } : { BLS: 'bls' }) },
  ])
  const node = await formatNodeItemFromApi(nodeOf(type), infos, [QIV], [account])
  const state = {
    staked: node.IsStaked,
    unstaking: node.IsUnstaking,
    unstakable: node.IsUnstakable,
    rewards: checkValidNode(node),
  }
  // The words come out in the order of the state object, which the table's strings must follow.
  expect(
    Object.entries(state)
      .flatMap(([word, holds]) => (holds ? word : []))
      .join(' '),
  ).toBe(words)
})

// A hash in a block is forgotten at once if auto-staking already agrees with it, and kept
// otherwise. An unknown hash goes at the sixth look-up. Infinity means it outlasted all ten.
test.each([
  ['SelfStakeTx', { isInBlock: true }, true, 1],
  ['SelfStakeTx', { isInBlock: true }, false, Infinity],
  ['SelfStakeTx', { isInMempool: true }, true, Infinity],
  ['SelfStakeTx', { err: 'unknown' }, false, 6],
  ['SelfStakeTx', undefined, false, Infinity],
  ['SelfUnstakeTx', { isInBlock: true }, false, 1],
  ['SelfUnstakeTx', { isInBlock: true }, true, Infinity],
  ['SelfUnstakeTx', { err: 'unknown' }, true, 6],
] as const)(
  '%s found as %j, auto-staking %s, is forgotten at look-up %d',
  async (field, found, autoStake, expected) => {
    if (found) lookUp.mockResolvedValue(found as never)
    else lookUp.mockRejectedValue(new Error('No answer'))
    const node = nodeOf('VIRTUAL')
    node[field] = 'tx'
    node.IsAutoStake = autoStake
    let lookUps = 0
    for (; node[field] && lookUps < 10; lookUps++) await combineNode(node, [account], 'bls')
    expect(node[field] ? Infinity : lookUps).toBe(expected)
  },
)

// The report contradicts the pending hash in both rows, so only its age can release the node:
// barred at 23 hours, free at 25.
test.each([
  ['SelfStakeTx', {}, 'IsUnstaked'],
  ['SelfUnstakeTx', STAKED, 'IsUnstakable'],
] as const)('%s that was undone before anyone looked bars the next one for a day, not for ever', async (...row) => {
  const [field, info, isFree] = row
  const node = nodeOf('VIRTUAL')
  node[field] = 'tx'
  const now = jest.spyOn(Date, 'now')
  const freeAfter = async (hours: number) => {
    // Time is counted from the moment noted on the node itself, so the real clock doesn't matter.
    now.mockReturnValue(node[`${field}NotedAt`]! + hours * 3_600_000)
    await formatNodeItemFromApi(node, { bls: info }, [QIV], [account])
    return node[isFree]
  }
  expect([await freeAfter(23), await freeAfter(25)]).toEqual([false, true])
  now.mockRestore()
})
