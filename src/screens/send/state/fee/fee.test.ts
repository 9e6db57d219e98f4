/*
 * Runs the fee actions on a real store and reads the results through the selectors and the fee
 * form. The cases cover what Max leaves for the fee, a balance too large for an exact number, and
 * which units can pay for an unshield.
 */
import { selectFieldValue } from '@/components/form/state/formSelectors'
import { QIV_ID } from '@/constants/tokenIds'
import { setListShadeToken, setListToken } from '@/screens/coins/state/tokenCreators'
import { openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import { createAppStore } from '@/store/testing/createAppStore'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { getMaxAmount } from '../../models/fee'
import { actionFetchingFee } from './estimateFeeSlice'
import { actionFetchedUserFees } from './feeCreators'
import { feeDataSelector } from './feeSelectors'
import { actionInitEstimateFee } from './feeStep'
import {
  actionChooseFeeUnit,
  actionFetchFeeByMax,
  actionHandleFeeEst,
  actionHandleFeeShadeTokenEst,
  actionHandleMinFeeEst,
  formName,
} from './networkFee'

// With no limit from the service, the smallest amount stays at one base unit.
jest.mock('@/services/depositLimits', () => ({ getMinMaxWithdrawAmount: async () => [null, null] }))

/**
 * Gives the account `qiv` base units of QIV and 1,234,500,000 of USD, which is 1234.5 at 6
 * decimals.
 */
const open = (tokenId: string, qiv: number) => {
  const app = createAppStore()
  openAccount(app, qiv)
  app.dispatch(setListShadeToken(shadeTokens({ TokenID: 'usd', Symbol: 'USD', ShadeDecimals: 6 })))
  app.dispatch(setListToken([{ id: 'usd', amount: 1_234_500_000, loading: false }]))
  app.dispatch(setSelectedPrivacy(tokenId))
  return app
}

// The fee is 100 base units of QIV. A balance of 1000 leaves 900, or 0.0000009 at 9 decimals, and
// 99 can't cover the fee and leaves 0. USD doesn't pay the fee here, so all 1234.5 can be sent.
test.each([
  [QIV_ID, 1000, '0.0000009'],
  [QIV_ID, 99, '0'],
  [QIV_ID, 8_765_432_123_456_889, '8765432.123456789'],
  ['usd', 0, '1234.5'],
])('Max leaves the fee where it is paid from the coin: %#', (tokenId, qiv, max) => {
  const app = open(tokenId, qiv)
  expect(app.dispatch(actionFetchFeeByMax())).toBe(max)
  expect(selectFieldValue(app.getState(), formName, 'fee')).toBe('0.0000001')
  // A second press must not take the fee off again, and while a fee is being fetched Max gives
  // nothing.
  expect(app.dispatch(actionFetchFeeByMax())).toBe(max)
  app.dispatch(actionFetchingFee())
  expect(app.dispatch(actionFetchFeeByMax())).toBeUndefined()
})

test('Max stays within a balance that was rounded up to a number', () => {
  // As a number this becomes 100,000,000,000,000,000, one unit more than is held. Max has to round
  // down, but by less than 100 units.
  const balance = 99_999_999_999_999_999n
  const { maxAmountText } = getMaxAmount({ selectedPrivacy: { amount: Number(balance) }, isUseTokenFee: false })
  expect(balance - BigInt(maxAmountText)).toBeGreaterThanOrEqual(0n)
  expect(balance - BigInt(maxAmountText)).toBeLessThan(100n)
})

test('a coin pays the fee of its unshield only where the bridge takes it', async () => {
  const app = open('usd', 0)
  const feeData = () => feeDataSelector(app.getState())
  await app.dispatch(actionInitEstimateFee({ screen: 'UnShield' }))
  // The quote names a fee in QIV only, so the coin isn't offered as a unit.
  app.dispatch(actionFetchedUserFees({ PrivacyFees: { Level1: 5 } }))
  app.dispatch(actionHandleMinFeeEst({ minFeeShadeTokenEst: 10 }))
  expect(feeData().types).toHaveLength(1)

  // Now the bridge takes 500,000 units of USD, or 0.5. The network part of 10 is doubled by the
  // unshield rate to 0.00002, so the total is 0.50002 and Max is 1234.5 less that, 1233.99998.
  app.dispatch(actionFetchedUserFees({ PrivacyFees: { Level1: 5 }, TokenFees: { Level1: '500000' } }))
  app.dispatch(actionHandleFeeEst({ feeEst: 100 }))
  app.dispatch(actionHandleFeeShadeTokenEst({ feeShadeTokenEst: 10 }))
  app.dispatch(actionHandleMinFeeEst({ minFeeShadeTokenEst: 10 }))
  app.dispatch(actionChooseFeeUnit(feeData().types[1]!.tokenId))
  expect(feeData()).toMatchObject({ feeUnit: 'USD', minFee: '0.00002', maxAmountText: '1233.99998' })
  expect(selectFieldValue(app.getState(), formName, 'fee')).toBe('0.50002')
})
