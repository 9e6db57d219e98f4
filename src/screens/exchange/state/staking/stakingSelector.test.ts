/*
 * Runs the staking selectors against a store filled by `stakingApp`, and checks the amounts, texts
 * and button states they derive. Stakes, balance, price and free ticket go in through the fixture,
 * chosen coins and typed text through the same actions the app dispatches. The ticket called
 * "taken" stands for one that can't be used now. Amounts are base units: AAA has no decimals, USD
 * six, QIV and BBB nine.
 */
import { QIVIDSTR, TX_STAKING_STATUS, type StakingCoin, type StakingHistory } from 'chain-sdk'
import { change } from '@/components/form/state/formSlice'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { COLORS } from '@/theme/colors'
import { stakeOf, stakingApp } from '../../testing/stakingApp'
import { stakingSelector as select } from './stakingSelector'
import {
  actionSetInvestCoin,
  actionSetWithdrawInvestCoin,
  actionUpdateHistories,
  getHistoriesKey,
} from './stakingSlice'

// babel-jest lifts this call above the imports, so the modules loaded by them already get the
// mock.
jest.mock('@/services/wallet/shadeDexV3')

/** The state with this text in both forms. */
const typed = (text: string, tokenID: string, ...given: Parameters<typeof stakingApp>) => {
  const { app } = stakingApp(...given)
  app.dispatch(actionSetInvestCoin({ tokenID }))
  app.dispatch(actionSetWithdrawInvestCoin({ tokenID }))
  // The same strings as `formName` and `input` in the form configs. Both forms are filled, so one
  // state serves the staking and the withdrawal tests.
  for (const form of ['FORM_INVEST', 'FORM_WITHDRAW_INVEST']) app.dispatch(change(form, 'input', text))
  return app.getState()
}

test('stakes are grouped by coin, and only those with a valid ticket can be touched', () => {
  const stakes = [
    stakeOf('a', 5, { reward: { usd: 1_500_000, bbb: 0 } }),
    stakeOf('taken', 7, { tokenId: 'bbb', reward: { bbb: 9 } }),
    stakeOf('b', 0, { reward: { usd: 500_000 } }),
    stakeOf('c', 1, { reward: { usd: 0 } }),
    stakeOf('taken', 3, { reward: { aaa: 1 } }),
  ]
  const state = stakingApp(stakes).app.getState()
  // Groups come in the order in which their coins first appear among the stakes.
  const [aaa, bbb] = select.stakingCoinsSelector(state)
  // The taken ticket counts as staked but can't be withdrawn: 5 + 0 + 1 + 3 = 9 in stake, 5 + 0 +
  // 1 = 6 at most to withdraw.
  expect(aaa).toMatchObject({
    disableAction: false,
    staking: { stakingAmount: 9 },
    reward: { rewardTokenIds: ['usd', 'bbb', 'aaa'], totalRewardAmount: 4e9, totalRewardUSDStr: '$4' },
    withdrawInvest: { maxWithdrawAmountSymbolStr: '6 AAA' },
  })
  // Ticket c is left out because its only reward is 0, while ticket a keeps bbb at 0 in its list
  // since its usd isn't 0.
  expect(aaa!.withdrawReward.withdrawRewardNFT).toEqual([
    { nftId: 'a', receiveTokenIds: ['usd', 'bbb'] },
    { nftId: 'b', receiveTokenIds: ['usd'] },
  ])
  expect(bbb).toMatchObject({
    disableAction: true,
    inValidNFTs: [stakes[1]],
    reward: { totalRewardUSD: 0 },
    withdrawInvest: { maxWithdrawAmount: 0 },
    withdrawReward: { withdrawRewardNFT: [] },
  })
  // $4 shown as 8 QIV means a price of half a dollar. With a price of 0 the answer is a plain 0,
  // not the result of a division by it.
  expect(select.stakingRewardSelector(state)).toEqual({ rewardUSDStr: '4 $ ', rewardQIVStr: '8 QIV' })
  expect(select.stakingRewardSelector(stakingApp(stakes, { qivPrice: 0 }).app.getState()).rewardQIVStr).toBe('0 QIV')
})

// Stakes are used up from the smallest, and the last one is cut: 10 out of 5, 3 and 8 takes 3,
// then 5, then 2 of the 8. A fraction below one unit is dropped, so 4.9 becomes 3 + 1. The last
// row is beyond what a number holds exactly. The default of `problem` matters: Jest hands a `done`
// callback to a function that declares more parameters than its row has values, and a parameter
// with a default isn't counted.
test.each<[string, (number | string)[], string[], string?]>([
  ['10', [5, 3, 8], ['b 3', 'a 5', 'c 2']],
  ['8', [3, 5, 9], ['a 3', 'b 5']],
  ['4.9', [3, 3], ['a 3', 'b 1']],
  ['', [3], []],
  ['9', [3, 5], ['a 3', 'b 5'], 'Maximum withdrawable staking is 8 AAA.'],
  ['1000000000000000000002', ['1000000000000000000001', 1], ['b 1', 'a 1000000000000000000001']],
])('"%s" out of %j is withdrawn as %j', (text, amounts, parts, problem = undefined) => {
  const stakes = amounts.map((amount, index) => stakeOf('abc'[index]!, amount))
  // The taken stake of 1 must never appear among the parts, nor raise the maximum: 3 + 5 stays 8.
  const state = typed(text, 'aaa', [stakeOf('taken', 1), ...stakes])
  expect(select.withdrawCoinsSelector(state)!.map(part => `${part.nftID} ${part.unstakingAmount}`)).toEqual(parts)
  expect(select.withdrawInvestValidate(state)()).toBe(problem)
  // An empty field is no problem to report, yet it has no parts, so the button stays disabled.
  expect(select.withdrawInvestDisable(state)).toBe(!!problem || !parts.length)
})

test('the maximum of a large stake keeps its last unit', () => {
  // Given as digits, because the nearest number to this amount ends in 784 instead of 789.
  const state = typed('', 'bbb', [stakeOf('a', '123456789123456789', { tokenId: 'bbb' })])
  expect(select.withdrawInvestInputSelector(state)?.maxWithdrawAmountStr).toBe('123456789.123456789')
})

// The fee is 100 units. Of 1000 units, 900 can be staked: 900 + 100 fits, 901 + 100 doesn't. With
// 99 units even a stake of 10 is refused, as the fee alone is more than the balance. An unread
// balance has no maximum and a message of its own.
test.each([
  [1000, '0.0000009', '0.0000009', '0.000001', undefined],
  [1000, '0.000000901', '0.0000009', '0.000001001', 'Your balance is insufficient.'],
  [100, '0.0000001', '0.0000001', '0.0000001', undefined],
  [99, '0.00000001', '0.000000099', '0.00000001', 'Please top up enough QIV to cover the fee.'],
  [null, '0.0000009', undefined, '0.0000009', 'Your balance is not loaded yet. Pull down to try again.'],
])('with %s units of QIV, staking %s leaves room for the fee', (qiv, text, maxDepositText, depositText, problem) => {
  const state = typed(text, QIVIDSTR, [], { qiv })
  expect(select.investInputAmount(state)).toMatchObject({ maxDepositText, depositText })
  expect(select.investInputValidate(state)()).toBe(problem)
  expect(select.investButton(state).disabled).toBe(!!problem)
})

test('what wasn’t read is neither 0 nor worth nothing, and its rewards can be withdrawn', () => {
  const { app } = stakingApp([stakeOf('a', 5, { reward: { bbb: 7 } })], { qiv: null })
  // Without the coin list the 7 units of reward have no known value, which must show as a dash and
  // still count as worth withdrawing.
  app.dispatch(setListShadeToken([]))
  app.dispatch(actionSetInvestCoin({ tokenID: QIVIDSTR }))
  const state = app.getState()
  expect(select.investPoolSelector(state)).toMatchObject({ userBalanceStr: '—', userBalanceDisplay: '—' })
  expect(select.stakingRewardSelector(state)).toEqual({ rewardUSDStr: '—', rewardQIVStr: '— QIV' })
  expect(select.stakingCoinsSelector(state)[0]!.reward).toMatchObject({ totalRewardUSDStr: '—', hasWorth: true })
})

// Of two stakes of 9 the first wins, even on a taken ticket. A stake of 0 isn't joined, so the
// free ticket c is used, and with neither the button says that it waits.
test.each<[StakingCoin[], string, string, string]>([
  [[stakeOf('a', 2), stakeOf('taken', 9), stakeOf('b', 9)], 'c', 'taken', 'Stake'],
  [[stakeOf('a', 0)], 'c', 'c', 'Stake'],
  [[], '', '', 'Waiting tickets...'],
])('a new stake joins the largest, else takes the free ticket (%#)', (stakes, nftToken, ticket, title) => {
  const state = typed('1', 'aaa', stakes, { nftToken })
  expect([select.investStakingCoinSelector(state).nftStaking, select.investButton(state).title]).toEqual([
    ticket,
    title,
  ])
})

test('a history entry has the colour of its status, and a list only for rewards', () => {
  const { app } = stakingApp()
  const histories = [
    { status: TX_STAKING_STATUS.TXSTATUS_PENDING },
    { status: TX_STAKING_STATUS.TXSTATUS_SUCCESS, rewardTokens: { usd: 1_500_000, aaa: 2 } },
    { status: 77, rewardTokens: {} },
  ].map(entry => ({ tokenId: 'aaa', amount: 1, requestTime: 1, ...entry }) as StakingHistory)
  // No filter was chosen, so the selector looks under the key of an empty one. Another key would
  // leave the list empty.
  app.dispatch(actionUpdateHistories({ histories, key: getHistoriesKey({}) }))
  // Status 77 is no known one and falls to red. An empty `rewardTokens` hides the list just as a
  // missing one does.
  expect(select.stakingHistoriesMapperSelector(app.getState())).toMatchObject([
    { statusColor: COLORS.lightGrey33, showRewardList: false },
    { statusColor: COLORS.green, rewards: [{ amountSymbolStr: '1.5 USD' }, { amountSymbolStr: '2 AAA' }] },
    { statusColor: COLORS.red2, showRewardList: false },
  ])
})
