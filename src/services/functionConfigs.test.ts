/*
 * Feeds canned server replies through the session's HTTP client to check how two kinds of server
 * settings are read and kept. The feature switches sit in the shared memory cache, while the
 * limits stay in a variable of their module that clearAllCaches doesn't touch.
 */
import { answerRequests } from '@/platform/testing/http'
import { getMinMaxDepositAmount, getMinMaxWithdrawAmount } from './depositLimits'
import { getFunctionConfigs } from './functionConfigs'
import { clearAllCaches } from './memoryCache'
import { sessionHttp } from './sessionHttp'

const served = (...results: unknown[]) => {
  // Each request takes the next result in turn.
  const serve = jest.fn(() => ({ data: { Result: results.shift() } }))
  answerRequests(sessionHttp, serve)
  return serve
}

test.each([
  ['a list', [{ Name: 'trade', Message: 'Closed', Disable: 1 }, { Name: 'send' }, null]],
  [
    'a record',
    { a: { Name: 'trade', Message: 'Closed', Disable: 1 }, b: { Name: 'send', Message: { no: 'text' } }, c: {} },
  ],
])('reads the feature switches from %s, once within their lifetime', async (_case, reply) => {
  // Without this the second case would get the first one's cached list and send no request.
  clearAllCaches()
  const serve = served(reply)
  await getFunctionConfigs()
  expect(await getFunctionConfigs()).toEqual([
    { name: 'trade', message: 'Closed', disabled: true },
    { name: 'send', message: '', disabled: false },
    {},
  ])
  expect(serve).toHaveBeenCalledTimes(1)
})

test('fetches the limits until it has them, then never again', async () => {
  const serve = served('broken', [{ TokenID: 'eth', MinAmount: '0.5', MaxAmount: 0 }])
  await expect(getMinMaxDepositAmount('eth')).rejects.toThrow('Please try again')
  expect(await getMinMaxDepositAmount('eth')).toEqual([0.5, null])
  // A coin missing from the list has no limits, and asking for it sends no third request.
  expect(await getMinMaxWithdrawAmount('btc')).toEqual([null, null])
  expect(serve).toHaveBeenCalledTimes(2)
})
