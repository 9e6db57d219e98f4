/*
 * Checks that a payment which may already have gone out isn't sent a second time. The service
 * calls are replaced by ones that fail in doubt, and the number of calls shows which later
 * requests were held back.
 */
import { isMaybeSent, MaybeSentError } from 'chain-sdk'
import { HEADER_TABS } from '@/constants/legacyLiquidity'
import { accountServices } from '@/services/wallet/accountServices'
import { liquidityRequest, secondHalfRequest } from './liquidityRequests'
import type { LiquidityField } from './liquidityTypes'

const HOLDER = { account: { PaymentAddress: 'alice' } } as Parameters<typeof liquidityRequest>[0]
/**
 * Without maxInputShareOriginal a removal would give no request at all.
 */
const FIELD = { inputToken: { id: 'qiv' }, outputToken: { id: 'tea' }, maxInputShareOriginal: 100, share: 10 }

test.each([
  [HEADER_TABS.Add, 'createAndSendTxsWithContributions'],
  [HEADER_TABS.Remove, 'createAndSendWithdrawContributionTx'],
] as const)('"%s" in doubt is held back at a new price, whichever amount was typed', async (tab, call) => {
  const send = jest.spyOn(accountServices, call).mockImplementation(() => Promise.reject(new MaybeSentError('id')))
  // True if the request ended in doubt, whether it was sent now or held back because of an earlier
  // one.
  const isInDoubt = (inputValue: number, outputValue: number) => {
    const request = liquidityRequest(HOLDER, tab, { ...FIELD, inputValue, outputValue } as LiquidityField)!
    return request().then(() => false, isMaybeSent)
  }

  // The second request shares the input amount 20 with the first, the third shares the output
  // amount 30; one match is enough to hold it back.
  expect([await isInDoubt(20, 30), await isInDoubt(20, 31), await isInDoubt(21, 30)]).not.toContain(false)
  expect(send).toHaveBeenCalledTimes(1)
  // Both amounts differ now, so this counts as a new payment.
  await isInDoubt(30, 45)
  expect(send).toHaveBeenCalledTimes(2)
})

test('a refund in doubt holds back the other half of the same pair', async () => {
  const send = jest.spyOn(accountServices, 'createAndSendTxWithRetryContribution')
  send.mockImplementation(() => Promise.reject(new MaybeSentError('id')))
  const isInDoubt = (tokenID: string, amount: number) =>
    secondHalfRequest(HOLDER, { pairID: 'pair', tokenID, amount })().then(() => false, isMaybeSent)
  // The elements are evaluated in order, so the calls are counted after both requests have ended.
  // Coin and amount differ between the two, but the pair id is the same.
  expect([await isInDoubt('qiv', 1), await isInDoubt('tea', 30), send.mock.calls.length]).toEqual([true, true, 1])
})
