import {
  STATUS_CODE_SHIELD_CENTRALIZED,
  STATUS_CODE_SHIELD_DECENTRALIZED,
  STATUS_CODE_SHIELD_PORTAL,
  STATUS_CODE_UNSHIELD_CENTRALIZED,
  STATUS_CODE_UNSHIELD_DECENTRALIZED,
  STATUS_CODE_UNSHIELD_PORTAL,
  TX_STATUS,
  TX_TYPE,
  Validator,
} from 'chain-sdk'
import { COLORS } from '@/theme/colors'

export {
  STATUS_CODE_SHIELD_CENTRALIZED,
  STATUS_CODE_SHIELD_DECENTRALIZED,
  STATUS_CODE_SHIELD_PORTAL,
  STATUS_CODE_UNSHIELD_CENTRALIZED,
  STATUS_CODE_UNSHIELD_DECENTRALIZED,
  STATUS_CODE_UNSHIELD_PORTAL,
  TX_STATUS,
  TX_TYPE,
}

/** Colour of a chain transaction's status. One without a colour is drawn like any other text. */
export const TX_STATUS_COLOR: Readonly<Record<number, string | undefined>> = {
  [TX_STATUS.PROCESSING]: COLORS.colorGreyBold,
  [TX_STATUS.TXSTATUS_UNKNOWN]: COLORS.orange,
  [TX_STATUS.TXSTATUS_FAILED]: COLORS.red,
  [TX_STATUS.TXSTATUS_PENDING]: COLORS.colorBlue,
  [TX_STATUS.TXSTATUS_SUCCESS]: COLORS.green,
}

interface BridgeEntry {
  /** 0 for a centralized coin, 1 or 2 for a decentralized one. */
  decentralized?: number
  status?: number
}

interface PortalEntry {
  txType?: number
  status?: number
  confirmations?: number
}

/** Rows are drawn whatever their record holds: a record that can't be read gives "", which is no colour or text. */
const forRecord =
  <Entry extends object>(label: string, read: (entry: Entry) => string | undefined) =>
  (entry: Entry): string | undefined => {
    try {
      new Validator(label, entry).required().object()
      return read(entry)
    } catch {
      return ''
    }
  }

type Codes = number | readonly number[]

const bridgeColor =
  (centralized: Codes, decentralizedCodes: Codes) =>
  ({ decentralized, status }: BridgeEntry) => {
    if (decentralized !== 0 && decentralized !== 1 && decentralized !== 2) return ''
    const complete = decentralized === 0 ? centralized : decentralizedCodes
    return [complete].flat().includes(status!) ? COLORS.green : COLORS.colorGreyBold
  }

/** Colour of a shield through the bridge. */
export const getStatusColorShield = forRecord(
  'getStatusColorShield-history',
  bridgeColor(STATUS_CODE_SHIELD_CENTRALIZED.COMPLETE, STATUS_CODE_SHIELD_DECENTRALIZED.COMPLETE),
)

/** Colour of an unshield through the bridge. */
export const getStatusColorUnshield = forRecord(
  'getStatusColorUnshield-history',
  bridgeColor(STATUS_CODE_UNSHIELD_CENTRALIZED.COMPLETE, STATUS_CODE_UNSHIELD_DECENTRALIZED.COMPLETE),
)

const portalColor = (status: number | undefined, good: number, bad: number) => {
  if (status === good) return COLORS.green
  return status === bad ? COLORS.red : COLORS.colorGreyBold
}

/** Colour of a shield or unshield through the portal. */
export const getPortalStatusColor = forRecord('getPortalStatusColor-history', ({ txType, status }: PortalEntry) => {
  if (txType === TX_TYPE.SHIELDPORTAL) {
    return portalColor(status, STATUS_CODE_SHIELD_PORTAL.SUCCESS, STATUS_CODE_SHIELD_PORTAL.FAILED)
  }
  if (txType === TX_TYPE.UNSHIELDPORTAL) {
    return portalColor(status, STATUS_CODE_UNSHIELD_PORTAL.COMPLETE, STATUS_CODE_UNSHIELD_PORTAL.REFUND)
  }
  return ''
})

const shieldSentence = (status: number | undefined, confirmations: number | undefined) => {
  switch (status) {
    case STATUS_CODE_SHIELD_PORTAL.PENDING:
      return 'The shielding transaction is waiting for confirmation.'
    case STATUS_CODE_SHIELD_PORTAL.PROCESSING:
      return confirmations == null ? '' : `The shielding transaction has ${confirmations}/6 block confirmations.`
    case STATUS_CODE_SHIELD_PORTAL.FAILED:
      return 'The shielding request is rejected because the shielding amount is smaller than the minimum amount.'
    case STATUS_CODE_SHIELD_PORTAL.SUCCESS:
      return ''
  }
}

const unshieldSentence = (status: number | undefined) => {
  switch (status) {
    case STATUS_CODE_UNSHIELD_PORTAL.PENDING:
      return 'The unshielding request is waiting for processing.'
    case STATUS_CODE_UNSHIELD_PORTAL.PROCESSING:
      return 'The unshielding request is processing.'
    case STATUS_CODE_UNSHIELD_PORTAL.COMPLETE:
      return 'The public token has been sent to your external address.'
    case STATUS_CODE_UNSHIELD_PORTAL.REFUND:
      return 'The unshielding request was refunded to your account. Please try again.'
  }
}

/** A sentence on what a portal entry is waiting for; nothing for a status that needs none. */
export const getPortalStatusDetail = forRecord(
  'getPortalStatusDetail-history',
  ({ txType, status, confirmations }: PortalEntry) => {
    if (txType === TX_TYPE.SHIELDPORTAL) return shieldSentence(status, confirmations)
    if (txType === TX_TYPE.UNSHIELDPORTAL) return unshieldSentence(status)
    return ''
  },
)
