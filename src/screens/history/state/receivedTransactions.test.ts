/*
 * Checks that the coins a transaction brought are summed per token without losing digits.
 */
import type { ReceivedTransaction } from '@/services/nodeRequests'
import { handleFilterHistoryReceiveByTokenId } from './receivedTransactions'

test('a transaction brought all of its coins, to the last digit', () => {
  // The second value is 2^53 + 1, which a number can't hold; adding as numbers would end in 994
  // instead of 996.
  const values = [1, '9007199254740993', 2]
  const transaction: ReceivedTransaction = {
    Hash: 'a1',
    LockTime: '2026-01-02T03:04:05',
    IsPrivacy: true,
    ReceivedAmounts: { eth: values.map(Value => ({ CoinDetails: { Value } })), btc: [{ CoinDetails: { Value: 7 } }] },
    InputSerialNumbers: {},
    Metadata: '',
  }
  const amounts = ['eth', 'btc', 'xmr'].map(tokenId =>
    handleFilterHistoryReceiveByTokenId({ tokenId, histories: [transaction] }).map(({ amount }) => amount),
  )
  expect(amounts).toEqual([['9007199254740996'], ['7'], []])
})
