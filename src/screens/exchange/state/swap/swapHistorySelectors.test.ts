/*
 * Runs the history action against a faked exchange client and checks the order and the texts that
 * the selector makes of the orders. One list comes from quorlan's history and one from pancake's,
 * so the test also covers their merging.
 */
import type { ShadeDexV3, SwapOrder } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { getShadeDexV3Instance } from '@/services/wallet/shadeDexV3'
import { poolsApp } from '../../testing/poolsApp'
import { actionFetchHistory } from './historyActions'
import { swapHistorySelector } from './swapHistorySelectors'

jest.mock('@/services/wallet/shadeDexV3')

/**
 * Noon in local time; months count from 0, so 4 is May.
 */
const NOON = new Date(2024, 4, 6, 12).getTime()

/**
 * The defaults read as 2 AAA for 3 USD, hence the expected rate of 1.5.
 */
const order = (requestTx: string, more: Partial<SwapOrder>): SwapOrder => ({
  requestTx,
  exchange: 'quorlan',
  sellTokenId: 'aaa',
  buyTokenId: 'usd',
  amount: 2e9,
  price: 3e6,
  fee: 1000,
  feeToken: QIV_ID,
  status: 'completed',
  requestime: NOON / 1000,
  fromStorage: false,
  respondTxs: [],
  ...more,
})

test('swaps of both platforms, stored or listed, stand newest first with their texts', async () => {
  const { app } = poolsApp([])
  // The stored order has its time in milliseconds, the listed ones in seconds. Compared raw, it
  // would come first; in truth it lies one minute after noon, between the other two.
  jest.mocked(getShadeDexV3Instance).mockResolvedValue({
    getSwapHistory: async () => [
      order('stored', { fromStorage: true, requestime: NOON + 60_000, feeToken: 'aaa' }),
      order('oldest', {}),
    ],
    // A price of 0 must leave both the swap text and the rate empty.
    getSwapPancakeHistory: async () => [order('newest', { requestime: NOON / 1000 + 120, price: 0 })],
  } as unknown as ShadeDexV3)
  await app.dispatch(actionFetchHistory())
  // The stored order also has the status 'completed', yet is expected to read as Processing. Its
  // 1000 fee units show in AAA, its own fee token.
  expect(swapHistorySelector(app.getState()).history).toMatchObject([
    { requestTx: 'newest', timeStr: '06 May 12:02', swapStr: '', rateStr: '' },
    { requestTx: 'stored', timeStr: '06 May 12:01', statusStr: 'Processing', tradingFeeStr: '0.000001 AAA' },
    { statusStr: 'Completed', swapStr: '2 AAA = 3 USD', rateStr: '1 AAA = 1.5 USD', tradingFeeStr: '0.0000011 QIV' },
  ])
})
