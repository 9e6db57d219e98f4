import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { apiServiceClient } from '@/services/apiServiceClient'
import type { Device } from '@/services/node/Device'
import type { NodeInfo } from '../models/nodeInfo'

type NodeKey = { QRCode: string } | { BLS: string; PublicKey?: string }

/** Devices go by their QR code, other nodes by their BLS key; a node with neither can't be asked about. */
export const formatBodyGetNodesInfo = (nodes: readonly Device[]): NodeKey[] =>
  nodes.flatMap<NodeKey>(({ IsShadeNode, QRCode, PublicKeyMining, PublicKey }) => {
    if (IsShadeNode && QRCode) return [{ QRCode }]
    return PublicKeyMining ? [{ BLS: PublicKeyMining, PublicKey }] : []
  })

/** The stake, role and rewards of the nodes. */
export const apiGetNodesInfo = async (nodes: readonly Device[]): Promise<NodeInfo[]> => {
  const entries = (await apiServiceClient.post('shadenode/get-node-info', formatBodyGetNodesInfo(nodes))) || []
  if (!Array.isArray(entries) || entries.some(entry => !entry)) throw new Error(UNREADABLE_ANSWER)
  return entries as NodeInfo[]
}
