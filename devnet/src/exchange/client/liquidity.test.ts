/*
 * Plays the life of a liquidity share against a local network: contributing two coins, earning and
 * collecting fees, and taking the share out. A contribution leaves as two transactions, so much of
 * this is about the state in which just one of them arrived, and the history item then offers
 * `refund` and `retry`. `provider` makes a user with a ready request, and `withLoneHalf` builds on
 * it to reach that state. The tests steer blocks, refusals and expiry through the shared
 * `network`, and compare histories with real balances.
 */
import { isMaybeSent, QIVIDSTR, type ContributeHistory, type ContributeRequest } from 'chain-sdk'
import { FEE, networkForTests, POOL, QIV, USD, USDT } from '../../testing/exchangeNetwork'

const network = networkForTests()

const provider = async () => {
  const user = await network.user()
  const { client, nftID } = user
  const [pool] = await client.getListPoolsDetail([POOL])
  const request = { fee: FEE, tokenId1: QIVIDSTR, tokenId2: USDT, amount1: 100 * QIV, amount2: String(900 * USD) }
  return {
    ...user,
    contribute: (other?: Partial<ContributeRequest>) =>
      client.createContributeTxs({ ...request, poolPairID: POOL, amp: pool!.amp, nftID, ...other }),
    item: async () => (await client.getContributeHistories())[0]!,
    // Sends what the app would send for a button of the history item. A retry sends the whole
    // missing amount, 900 * USD for the default request; a refund sends one base unit, whatever
    // amount the item names.
    press: (item: ContributeHistory, button: 'refund' | 'retry') => {
      const { tokenId, amount, amp } = item[button]!
      return client.createAndSendContributeRequestTx({
        transfer: { fee: FEE, tokenID: tokenId },
        extra: {
          poolPairID: item.poolId,
          pairHash: item.pairHash,
          contributedAmount: button === 'refund' ? '1' : String(amount),
          nftID: item.nftid,
          amplifier: amp,
        },
      })
    },
  }
}

/** A contribution whose second half the node has refused. */
const withLoneHalf = async (other?: Partial<ContributeRequest>) => {
  const user = await provider()
  // One transaction passes and the next is refused, so the first coin has left and the second has
  // not.
  network.refuseAfter(1)
  const error = await user.contribute(other).catch((error: unknown) => error)
  expect(error).toHaveProperty('message', expect.stringMatching(/one of the two coins.*Refund and Retry/))
  // `expect.anything()` does not match undefined, so a `stackTrace` property without a value still
  // passes.
  expect(error).not.toHaveProperty('stackTrace', expect.anything())
  return { ...user, lone: await user.item() }
}

test('a share is made, earns fees, and is taken out again; each step shows before its block', async () => {
  const { client, contribute, item, nftID, balances } = await provider()
  // With blocks stopped the contribution can not be confirmed, which makes the Pending state
  // visible.
  network.stopBlocks()
  await contribute()
  expect(await item()).toMatchObject({ statusStr: 'Pending', contributeAmount: [100 * QIV, 900 * USD] })
  network.goOn()
  expect(await client.getContributeHistories()).toMatchObject([
    { statusStr: 'Completed', returnTokens: expect.arrayContaining([USDT]) },
  ])
  const ofShare = { fee: FEE, poolPairID: POOL, nftID }
  // Nobody has traded since the share was made, so there is no fee to collect yet.
  await expect(client.createAndSendWithdrawLPFeeRequestTx(ofShare)).rejects.toThrow('no rewards')

  network.controls.trade(POOL, USDT, 1000 * USD)
  // Rewards are read before the withdrawal, because the finished history entry has to name these
  // same amounts.
  const { share, rewards } = (await client.getListShare())[0]!
  network.stopBlocks()
  await client.createAndSendWithdrawLPFeeRequestTx(ofShare)
  expect(await client.getListShare()).toMatchObject([{ withdrawable: true, withdrawing: true }])
  expect(await client.getWithdrawFeeLPHistories()).toMatchObject([{ statusStr: 'Pending' }])
  network.goOn()
  expect(await client.getListShare()).toMatchObject([{ withdrawable: false, withdrawing: false }])
  expect(await client.getWithdrawFeeLPHistories()).toMatchObject([{ statusStr: 'Completed', withdrawTokens: rewards }])

  const remove = (shareAmount: number) =>
    client.createAndSendWithdrawContributeRequestTx({ ...ofShare, poolTokenIDs: [QIVIDSTR, USDT], shareAmount })
  await expect(remove(share + 1)).rejects.toThrow('more than your share')
  // Taken after the fees were collected, so the sum at the end contains one network fee only, that
  // of the removal.
  const [qiv, usdt] = await balances()
  network.stopBlocks()
  await remove(share)
  // The amounts are read while the removal is pending. They must stay the same when it completes,
  // and be what is paid out.
  const { amount1, amount2 } = (await client.getRemoveLPHistories())[0]!
  network.goOn()
  expect(await client.getRemoveLPHistories()).toMatchObject([{ statusStr: 'Completed', amount1, amount2 }])
  expect(await balances()).toEqual([qiv + amount1 - FEE, usdt + amount2])
  expect(await client.getListShare()).toEqual([])
})

test('a new pool is made with the amplifier of the rate check and a ticket that the client picks', async () => {
  const { client, contribute, item, nftID } = await provider()
  const { maxAmp } = await client.rpcTradeService.apiCheckRate({
    token1: QIVIDSTR,
    token2: USDT,
    amount1: 0,
    amount2: 0,
  })
  // The request counts the amplifier in ten-thousandths, the rate check in whole factors: a
  // `maxAmp` of 2 is sent as 20,000.
  await contribute({ poolPairID: '', amp: maxAmp * 10_000, nftID: undefined })
  const { poolId, pairId, nftid } = await item()
  // The item keeps the empty pool id of the request, and `pairId` is what finds the new pool. The
  // ticket is the user's own although none was given.
  expect([poolId, nftid]).toEqual(['', nftID])
  // An unknown id is left out and a repeated one is answered once, so three ids give one pool.
  expect(await client.getListPoolsDetail([pairId, 'gone', pairId])).toMatchObject([
    { token1Value: 100 * QIV, token2Value: 900 * USD },
  ])
})

test('no half leaves of a contribution that is wrong, not covered, or can not be stored', async () => {
  const { contribute, balances, client, storage } = await provider()
  // Both halves pay a network fee. With `amount1` at 1000 * QIV - FEE the first half and its fee
  // use up all 1000 QIV, and nothing is left for the second half's fee.
  const cases: [Partial<ContributeRequest>, string][] = [
    [{ amount2: 1001 * USD }, 'Insufficient balance'],
    [{ amount1: 1000 * QIV - FEE }, 'network fee'],
    [{ amount2: '0' }, 'above 0'],
    [{ tokenId2: 'a'.repeat(64) }, 'not the coins of the pool'],
    [{ poolPairID: undefined }, 'choose a pool'],
    [{ poolPairID: '', amp: 0 }, 'amplifier'],
    [{ amp: 12_345 }, 'amplifier'],
    [{ nftID: 'a'.repeat(64) }, 'does not belong'],
  ]
  for (const [wrong, sentence] of cases) await expect(contribute(wrong)).rejects.toThrow(sentence)
  // The contribution has to be stored before its first half is sent. If storing fails, no coin may
  // leave, which the untouched balances prove.
  jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('The disk is full.'))
  await expect(contribute()).rejects.toThrow('disk')
  expect(await balances()).toEqual([1000 * QIV, 1000 * USD])
  expect(await client.getContributeHistories()).toEqual([])
})

test('a lone half is retried once, however late; a retry that failed gives the buttons back', async () => {
  const { client, lone, item, press } = await withLoneHalf()
  expect(lone).toMatchObject({ refund: { tokenId: QIVIDSTR }, retry: { tokenId: USDT, amount: 900 * USD } })

  // The retry is now in doubt: it may have reached the node or not. Until that is known neither
  // button may be offered, or the user could pay twice.
  network.cutOff()
  await expect(press(lone, 'retry')).rejects.toThrow('may have been sent')
  network.controls.heal()
  // Fails if even one of the keys `refund` and `retry` is present.
  expect(Object.keys(await item())).not.toEqual(expect.arrayContaining([expect.stringMatching(/^(refund|retry)$/)]))
  await expect(press(lone, 'refund')).rejects.toThrow('under way')

  network.letExpire()
  // Three days later the half must still be offered. The clock stands still at that moment until
  // the mocks are restored.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3 * 24 * 60 * 60_000)
  await item()
  // The item has to be equal to the one from before the failed retry, with both buttons back.
  expect(await item()).toEqual(lone)
  jest.restoreAllMocks()
  await press(lone, 'retry')
  expect(await client.getListShare()).toHaveLength(1)
  await expect(press(lone, 'retry')).rejects.toThrow('settled already')
})

// In the later cases all 1000 USDT go out as the first half, so the refund has to work for a user
// with none of that coin left.
test.each<[string, Partial<ContributeRequest>]>([
  ['', {}],
  [' that took all of its coin', { tokenId1: USDT, amount1: 1000 * USD, tokenId2: QIVIDSTR, amount2: QIV }],
  [
    ' that took all of its coin for a new pool',
    { tokenId1: USDT, amount1: 1000 * USD, tokenId2: QIVIDSTR, amount2: QIV, poolPairID: '', amp: 10_000 },
  ],
])('a lone half%s is refunded', async (_, request) => {
  const { lone, item, press, balances } = await withLoneHalf(request)
  await press(lone, 'refund')
  expect(await item()).toMatchObject({ statusStr: 'Refunded', storageContribute: [] })
  // Two network fees are paid, for the half that arrived and for the refund. The refused half
  // costs nothing, and both coins are back in full.
  expect(await balances()).toEqual([1000 * QIV - 2 * FEE, 1000 * USD])
})

test.each([
  ['first', { connection: 'lost' }, /One of the two coins may have been sent; the other was not\..*Refund and Retry/],
  ['second', {}, /^One of the two coins was sent\..*Refund and Retry/],
] as const)('a node that is silent on the %s half: the user learns what left', async (_, firstHalf, text) => {
  const { contribute, item } = await provider()
  // This applies to the first half. With no `connection` given it goes through; with 'lost' only
  // the answer is missing. The cut-off then meets whatever is sent next.
  network.controls.fail({ path: '/node', body: 'sendtransaction', ...firstHalf })
  network.cutOff()
  const error = await contribute().catch((error: unknown) => error)
  network.controls.heal()
  jest.restoreAllMocks()
  // An error that is not in doubt gives `false` here, which `toMatch` refuses, so both conditions
  // are tested.
  expect(isMaybeSent(error) && error.message).toMatch(text)

  network.letExpire()
  // The same in both cases: the first half did arrive, even where its answer was lost.
  expect(await item()).toMatchObject({ refund: { tokenId: QIVIDSTR }, retry: { tokenId: USDT, amount: 900 * USD } })
})
