/*
 * Checks how the statuses of a contribution's halves combine into one text, and when a refund or a
 * retry is offered. Both tables build contributions of one or two halves and compare the parts of
 * the description that matter.
 */
import { TX_STATUS, type SDXStatus } from 'chain-sdk'
import { describeContribution } from './historyStatus'

const { TXSTATUS_FAILED: FAILED, TXSTATUS_PENDING: PENDING } = TX_STATUS

/**
 * The first half is 500 of coin a, the second 70 of coin b. Numeric statuses mark a half as stored
 * by the wallet, and the pair id has the seven parts from which both coins can be read.
 */
const standing = (...statuses: SDXStatus[]) =>
  describeContribution({
    id: 'id',
    pairId: 'pair-a-A-b-B-address-1',
    contributes: statuses.map((status, place) => ({
      status,
      tokenId: place ? 'b' : 'a',
      amount: place ? 70 : 500,
      isStorage: typeof status === 'number',
      requestTx: `tx${place}`,
    })),
  })

// With 'waiting' and PENDING both halves wait, so neither is alone and nothing is offered.
test.each<[SDXStatus[], string]>([
  [['matched', 'refund'], 'Successful'],
  [['matchedNReturned'], 'Successful'],
  [['waiting', 'refund'], 'Refunded'],
  [['waiting', PENDING], 'Waiting'],
  [[FAILED, FAILED], 'Fail'],
])('%j is "%s" and offers nothing', (statuses, statusText) => {
  expect(standing(...statuses)).toMatchObject({ statusText, showRefund: false, showRetry: false })
})

// In the last row b is known from the pair id alone: the coin is named, but without an amount
// there is no retry.
test.each<[SDXStatus[], object]>([
  [['waiting', FAILED], { refundTokenID: 'a', refundAmount: 500, retryTokenID: 'b', retryAmount: 70, showRetry: true }],
  [[FAILED, 'waiting'], { refundTokenID: 'b', refundAmount: 70, retryTokenID: 'a', retryAmount: 500, showRetry: true }],
  [['waiting'], { refundTokenID: 'a', retryTokenID: 'b', retryAmount: undefined, showRetry: false }],
])('of %j the half that waits is refunded and the other one retried', (statuses, offer) => {
  expect(standing(...statuses)).toMatchObject({ statusText: 'Waiting', showRefund: true, ...offer })
})
