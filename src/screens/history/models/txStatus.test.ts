/*
 * Checks that the status readers pick the right table of codes for each kind of entry and give
 * empty text where none applies. Bridge entries are told apart by `decentralized`, portal entries
 * by `txType`.
 */
import { COLORS } from '@/theme/colors'
import {
  getPortalStatusColor,
  getPortalStatusDetail,
  getStatusColorShield,
  getStatusColorUnshield,
  STATUS_CODE_SHIELD_PORTAL as SHIELD,
  TX_STATUS,
  TX_STATUS_COLOR,
  TX_TYPE,
  STATUS_CODE_UNSHIELD_PORTAL as UNSHIELD,
} from './txStatus'

const { green, red, colorGreyBold: grey } = COLORS
const { SHIELDPORTAL, UNSHIELDPORTAL } = TX_TYPE

test('colours a bridge entry by its own table of codes', () => {
  // The same status 7 is grey for a centralized coin and green for a decentralized one; kind 3 is
  // unknown, so it gets no colour.
  const shields = [
    [0, 5],
    [0, 7],
    [2, 7],
    [3, 7],
  ].map(([decentralized, status]) => getStatusColorShield({ decentralized, status }))
  expect(shields).toEqual([green, grey, green, ''])
  expect([5, 1].map(status => getStatusColorUnshield({ decentralized: 1, status }))).toEqual([green, grey])
  expect(TX_STATUS_COLOR[TX_STATUS.TXSTATUS_CANCELED]).toBeUndefined()
})

// The undefined entry covers the path where validation throws and the reader answers "" instead.
test.each([
  [{ txType: SHIELDPORTAL, status: SHIELD.SUCCESS }, green, ''],
  [
    { txType: SHIELDPORTAL, status: SHIELD.PROCESSING, confirmations: 0 },
    grey,
    'The shielding transaction has 0/6 block confirmations.',
  ],
  [{ txType: SHIELDPORTAL, status: SHIELD.PROCESSING }, grey, ''],
  [
    { txType: UNSHIELDPORTAL, status: UNSHIELD.REFUND },
    red,
    'The unshielding request was refunded to your account. Please try again.',
  ],
  [{ txType: TX_TYPE.SEND, status: 1 }, '', ''],
  [undefined as never, '', ''],
])('a portal entry %j', (entry, color, detail) => {
  expect([getPortalStatusColor(entry), getPortalStatusDetail(entry)]).toEqual([color, detail])
})
