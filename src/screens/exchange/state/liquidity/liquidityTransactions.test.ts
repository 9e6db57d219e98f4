/*
 * Checks how liquidity payments behave when it is unclear whether they were sent, and that a fee
 * withdrawal follows its coins. The first send fails with `MaybeSentError`; the later tries show
 * which requests count as the same payment. The store is cleared before each test, so no case is
 * held back by another.
 */
import { isMaybeSent, MaybeSentError } from 'chain-sdk'
import { keyValueStore } from '@/platform/keyValueStore'
import { accountServices } from '@/services/wallet/accountServices'
import { poolsApp } from '../../testing/poolsApp'
import {
  actionContribute,
  actionCreateNewPool,
  actionRemoveContribute,
  actionWithdrawFeeLP,
} from './liquidityTransactions'

jest.mock('@/services/wallet/shadeDexV3')

const POOL = { fee: 100, poolPairID: 'aaa-usd', nftID: 'own' }
const COINS = { tokenId1: 'aaa', tokenId2: 'usd', amp: 20000 }

type Amounts = Record<'amount1' | 'amount2', string>

beforeEach(() => keyValueStore.clear())

test.each([
  ['contribution', (amounts: Amounts) => actionContribute({ ...POOL, ...COINS, ...amounts })],
  ['new pool', (amounts: Amounts) => actionCreateNewPool({ fee: 100, ...COINS, ...amounts })],
  [
    'removal',
    (amounts: Amounts) =>
      actionRemoveContribute({
        ...POOL,
        ...amounts,
        poolTokenIDs: ['aaa', 'usd'],
        shareAmount: Number(amounts.amount1) * Number(amounts.amount2),
      }),
  ],
])('a %s that may have left is held back at a new price, whichever amount was typed', async (_name, action) => {
  const { app, client } = poolsApp([])
  const send = jest.fn().mockRejectedValueOnce(new MaybeSentError('id'))
  Object.assign(client, { createContributeTxs: send, createAndSendWithdrawContributeRequestTx: send })
  // False means that the request went through or failed in some other way; true means that it may
  // have been sent.
  const isInDoubt = (amount1: string, amount2: string) =>
    app.dispatch(action({ amount1, amount2 })).then(() => false, isMaybeSent)

  // The second try repeats only the first amount and the third only the second, yet neither
  // reaches the client.
  expect([await isInDoubt('20', '30'), await isInDoubt('20', '31'), await isInDoubt('21', '30')]).not.toContain(false)
  expect(send).toHaveBeenCalledTimes(1)
  // 30 was the second coin's amount before and is now the first's. It must not match, since an
  // amount counts only together with its coin.
  expect(await isInDoubt('30', '45')).toBe(false)
})

test('fees of a share that another phone has made are followed', async () => {
  const { app, client } = poolsApp([])
  const follow = jest.spyOn(accountServices, 'addFollowingTokens').mockResolvedValue()
  Object.assign(client, { createAndSendWithdrawLPFeeRequestTx: jest.fn() })
  await app.dispatch(actionWithdrawFeeLP({ ...POOL, withdrawTokenIDs: ['aaa'], amount1: '0', amount2: '0' }))
  expect(follow.mock.calls[0]![0]).toEqual([{ tokenID: 'aaa' }])
})
