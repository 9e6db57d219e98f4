/** What a node record is: a physical device or a virtual node. */
export const DEVICES = {
  MINER_TYPE: 'MINER',
  VIRTUAL_TYPE: 'VIRTUAL',
  CLOUD_TYPE: 'CLOUD',
} as const

export const CONSTANT_MINER = {
  /** The platform of node devices at their vendor. */
  PRODUCT_TYPE: 'MINER',
} as const
