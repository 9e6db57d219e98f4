/*
 * Puts JSON-RPC questions to nodes and to the full node, and turns failure into fallback values.
 * Each question takes its body from `LIST_ACTION` and goes through `ask`, which gives null instead
 * of throwing. Role, staking and mining reward need the node's BLS key first; the last two then
 * turn to the full node. A staking result is kept in the device's `minerInfo` and in the stored
 * node list.
 */
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { logger } from '@/services/logger'
import type { Device } from '@/services/node/Device'
import { DATA_INFO, DEVICE_STATUS } from '@/services/node/nodeStatus'
import { Server } from '@/services/wallet/Server'
import { excuteWithTimeout } from '@/utils/async/wait'
import { changeNode } from '../state/nodeListStore'
import { getURL, METHOD } from './getURL'

export const rpcBody = (method: string, params: unknown[] = []) => ({ jsonrpc: '1.0', method, params, id: 1 })

/**
 * `fixed` makes one body at load and shares it between calls, so it must not be changed in place;
 * `withList` and `withText` build a new one per call.
 */
const fixed = (key: string) => ({ key, data: rpcBody(key) })
const withList = (key: string) => ({ key, data: (params?: unknown[]) => rpcBody(key, params) })
const withText = (key: string) => ({ key, data: (text = '') => rpcBody(key, [text]) })

export const LIST_ACTION = {
  GET_BEACON_BEST_STATE_DETAIL: withList('getbeaconbeststatedetail'),
  GET_PUBLIC_KEY_ROLE: withList('getpublickeyrole'),
  GET_PRIVACY_CUSTOM_TOKEN: fixed('listprivacycustomtoken'),
  GET_PUBLIC_KEY_MINING: fixed('getpublickeymining'),
  GET_REWARD_AMOUNT: withText('getrewardamount'),
  GET_MINER_REWARD_FROM_MINING_KEY: withText('getminerrewardfromminingkey'),
  GET_MINING_INFO: fixed('getmininginfo'),
  GET_CHAIN_MINING_STATUS: fixed('getchainminingstatus'),
}

const KEY_SECONDS = 5
/**
 * Field names in the beacon's reply; one that is absent there counts as an empty list.
 */
const VALIDATOR_LISTS = ['ShardCommittee', 'ShardPendingValidator', 'CandidateShardWaitingForNextRandom']
const UNKNOWN = { code: DEVICE_STATUS.CODE_UNKNOWN, message: 'unknown' }
const OFFLINE = { code: DEVICE_STATUS.CODE_OFFLINE, message: 'offline' }

type MaybeNode = Pick<Device, 'APIUrl'> | null | undefined

const buildURL = async (device: MaybeNode, useFullNode = false): Promise<string> => {
  if (useFullNode) return (await Server.getDefault())?.address || CONSTANT_CONFIGS.MASTER_NODE_ADDRESS
  const address = device?.APIUrl ?? ''
  // By the scheme, not by its first letters: a host may be called "httpnode.org".
  return !address || /^https?:\/\//i.test(address) ? address : `http://${address}`
}

/** The whole reply; null without an address, and when the request fails or takes too long. */
const ask = async <Result>(base: Promise<string>, body: ReturnType<typeof rpcBody>, seconds = 8) => {
  // `base` is awaited inside the try, so a failed look-up of the server also ends in null.
  try {
    const address = await base
    if (!address) return null
    const asking = getURL<{ Result: Result }>(METHOD.POST, `${address}/${body.method}`, body, false, false)
    const reply = await excuteWithTimeout(asking, seconds)
    // A reply whose `error` is anything but undefined counts as no answer.
    return reply && reply.error === undefined ? reply : null
  } catch {
    return null
  }
}

const fullNode = () => buildURL(null, true)

const getMininginfo = (device: MaybeNode) =>
  ask<{ ShardID?: number }>(buildURL(device), LIST_ACTION.GET_MINING_INFO.data)

/** The node's BLS key; "" when it names none, nothing when it doesn't answer. */
const getPublicKeyMining = async (device: MaybeNode): Promise<string | undefined> => {
  const reply = await ask<unknown>(buildURL(device), LIST_ACTION.GET_PUBLIC_KEY_MINING.data, KEY_SECONDS)
  if (!reply) return undefined
  const entries = Array.isArray(reply.Result) ? reply.Result.map(entry => String(entry).split(':')) : []
  // The last "bls" entry wins, and just its second part is kept: ["bls:first", "dsa:other",
  // "bls:last:more"] gives "last".
  const key = entries.filter(([kind]) => kind === 'bls').pop()?.[1] ?? ''
  logger.log(device?.APIUrl, ' bls key: ', key)
  return key
}

const getPublicKeyRole = async (device: MaybeNode): Promise<unknown> => {
  const key = await getPublicKeyMining(device)
  // Silence and an empty key both end here, so no role is asked for a bare "bls:".
  if (!key) return ''
  return (await ask<unknown>(buildURL(device), LIST_ACTION.GET_PUBLIC_KEY_ROLE.data([`bls:${key}`])))?.Result ?? ''
}

const checkStakedWithBlsKey = async (blsKey: string | undefined): Promise<boolean> => {
  if (!blsKey) return false
  const reply = await ask<Record<string, unknown>>(fullNode(), LIST_ACTION.GET_BEACON_BEST_STATE_DETAIL.data())
  // Searching the serialised list finds the key at any depth, whether validators are grouped by
  // shard or listed flat. An empty key would match everything, hence the guard above. No reply
  // gives false.
  return VALIDATOR_LISTS.some(name => JSON.stringify(reply?.Result?.[name] ?? []).includes(blsKey))
}

/** A node once found staked is not asked again. */
const isStaked = async (device: Device): Promise<boolean> => {
  if (device.data.minerInfo?.isCallStaked) return true
  const key = await getPublicKeyMining(device)
  // Returns before the marking, so a silent node is not recorded as unstaked.
  if (!key) return false
  const isCallStaked = await checkStakedWithBlsKey(key)
  // Run twice, on the device in hand and on the stored node. It also creates `minerInfo` where
  // there is none.
  const mark = ({ data }: Device) => void (data.minerInfo = { ...data.minerInfo, isCallStaked })
  mark(device)
  // A failed save is logged and leaves the answer as it is. False is saved too, but only a true
  // mark spares the next call its questions.
  await changeNode({ ProductId: device.ProductId }, mark).catch(error => logger.log('Staking mark not saved', error))
  return isCallStaked
}

const getPrivacyCustomToken = async (device: MaybeNode): Promise<unknown[]> => {
  const reply = await ask<{ ListCustomToken?: unknown[] }>(buildURL(device), LIST_ACTION.GET_PRIVACY_CUSTOM_TOKEN.data)
  return reply?.Result?.ListCustomToken ?? []
}

const getRewardAmount = async (device: MaybeNode, paymentAddress: string | undefined, useFullNode = false) =>
  paymentAddress ? ask<object>(buildURL(device, useFullNode), LIST_ACTION.GET_REWARD_AMOUNT.data(paymentAddress)) : null

const getRewardFromMiningkey = async (device: MaybeNode) => {
  const key = await getPublicKeyMining(device)
  // No key, whether from silence or an empty answer, gives an empty `Result`; a full node that
  // doesn't reply gives null.
  return key ? ask<object>(fullNode(), LIST_ACTION.GET_MINER_REWARD_FROM_MINING_KEY.data(`bls:${key}`)) : { Result: {} }
}

const getChainMiningStatus = async (device: Device) => {
  const shard = (await getMininginfo(device))?.Result?.ShardID
  if (typeof shard !== 'number') return undefined
  // The spread copies the shared body before the shard goes in, so the entry in `LIST_ACTION`
  // keeps its empty params.
  const reply = await ask<string>(buildURL(device), { ...LIST_ACTION.GET_CHAIN_MINING_STATUS.data, params: [shard] })
  if (!reply) return { status: -1, data: { status: OFFLINE } }
  // A word that `DATA_INFO` lacks reads as unknown, yet the outer status stays 1 because the node
  // did answer.
  const { code, message } = DATA_INFO.find(({ status }) => status === reply.Result) ?? UNKNOWN
  return { status: 1, data: { status: { code, message } }, productId: device.ProductId }
}

/** Questions to a node's own RPC and, about nodes, to the full node. None rejects: each has an answer for silence. */
export const NodeRpcService = {
  buildURL,
  getMininginfo,
  getPublicKeyMining,
  getPublicKeyRole,
  isStaked,
  checkStakedWithBlsKey,
  getPrivacyCustomToken,
  getRewardAmount,
  getRewardFromMiningkey,
  getChainMiningStatus,
}
