import type { Device } from '@/services/node/Device'
import { saveNodes } from './nodeListStore'

interface Refreshed {
  /** The id under which the record is stored. */
  storedId: string
  /** False once the list was reloaded. */
  isCurrent: () => boolean
}

let lastSave: Promise<unknown> = Promise.resolve()
let waiting: { nodes: Map<Device, Refreshed>; saved: Promise<void> } | undefined

const saveAll = async (nodes: Map<Device, Refreshed>) => {
  waiting = undefined
  const current = [...nodes].filter(([, { isCurrent }]) => isCurrent())
  if (!current[0]) return
  await saveNodes(
    current.map(([node]) => node),
    { storedId: node => nodes.get(node)!.storedId, isCurrent: current[0][1].isCurrent },
  )
}

/** Each save writes the whole list, so the nodes that come while one runs share the next. */
export const saveRefreshedNode = (node: Device, refreshed: Refreshed): Promise<void> => {
  if (!waiting) {
    const nodes = new Map<Device, Refreshed>()
    waiting = { nodes, saved: lastSave.then(() => saveAll(nodes)) }
    lastSave = waiting.saved.catch(() => {})
  }
  // Of two ids the earlier one is the stored one.
  if (!waiting.nodes.has(node)) waiting.nodes.set(node, refreshed)
  return waiting.saved
}
