/*
 * Answers the wallet's HTTP requests about node devices. Most handlers first turn the code or the
 * address in a request into a label or a stake, and throw a ServiceError when that fails. Stakes
 * are changed through `funded` alone. A withdrawal or an unstake is just noted here and carried
 * out later by its `advance`, so each has a GET route that tells how far it has come. Times of
 * firmware updates lie in a table of their own.
 */
import { Hono, type Context } from 'hono'
import { isPaymentAddress } from 'chain-sdk/protocol'
import { labelOf } from '../devices/catalog'
import { bodyOf, ErrorCode, reply, requiredText, ServiceError, type Body } from '../http/reply'
import type { Records } from '../store/records'
import { ALREADY_STAKED, type FundedStakes } from './fundedStakes'

const UNKNOWN_CODE = -80008

const labelIn = (body: Body) => {
  // A missing code is refused by requiredText as a bad argument (-9000); a code that is there but
  // unknown gets -80008.
  const label = labelOf(requiredText(body, 'QRCode'))
  if (!label) throw new ServiceError(UNKNOWN_CODE, 'No device has this QR code.')
  return label
}

const noStake = () => new ServiceError(ErrorCode.notFound, 'This Node has not been set up yet.')

/** What the API service knows of node devices: their codes, their funded stakes and their updates. */
export const deviceRoutes = (funded: FundedStakes, records: Records) => {
  const updates = records.table<number>('firmwareUpdates')
  // A parameter that is left out becomes the text "undefined" in the key, so an entry is found
  // again only with the same two parameters.
  const updateKey = (c: Context) => `${c.req.query('DeviceID')} ${c.req.query('Version')}`

  const unusedLabel = async (c: Context) => {
    const label = labelIn(await bodyOf(c))
    // A stake whose unstake is done doesn't count, so its device passes here and can be staked
    // anew.
    if (funded.isStaked(label.qrCode)) throw new ServiceError(ALREADY_STAKED, 'This Node is already staked.')
    return label
  }
  const askedStake = (c: Context) => funded.byAddress(c.req.query('PaymentAddress'))
  /** Code, product id and address must all be those of one stake. */
  const namedStake = async (c: Context) => {
    const body = await bodyOf(c)
    const stake = funded.byCode(labelIn(body).qrCode)
    // One refusal for all three mismatches: the caller doesn't learn which part was wrong.
    if (!stake || stake.productId !== body.ProductID || stake.paymentAddress !== body.PaymentAddress) throw noStake()
    return stake
  }

  return new Hono()
    .post('/pool/qr-code-check', async c => reply(c, !!(await unusedLabel(c))))
    .post('/stake/qr-code-check-get-wifi', async c =>
      reply(c, { Status: true, WifiName: (await unusedLabel(c)).hotspot }),
    )
    .post('/stake/qr-code-get-wifi', async c => reply(c, { WifiName: labelIn(await bodyOf(c)).hotspot }))
    .post('/pool/qr-code-get', async c => {
      const stake = funded.byCode(labelIn(await bodyOf(c)).qrCode)
      if (!stake) throw noStake()
      return reply(c, { ...funded.recordOf(stake), ValidatorKey: stake.validatorKey })
    })
    .post('/pool/request-stake', async c => {
      const body = await bodyOf(c)
      const paymentAddress = requiredText(body, 'PaymentAddress')
      if (!isPaymentAddress(paymentAddress)) throw new ServiceError(ErrorCode.arguments, 'This is no payment address.')
      // The members are read before `stake` runs, so a missing one refuses the request with
      // nothing stored. A code that is staked already is refused inside `stake`.
      const stake = funded.stake({
        qrCode: labelIn(body).qrCode,
        productId: requiredText(body, 'ProductID'),
        validatorKey: requiredText(body, 'ValidatorKey'),
        paymentAddress,
      })
      return reply(c, funded.recordOf(stake))
    })
    .get('/pool/request-stake', c => {
      const stake = askedStake(c)
      if (!stake) throw noStake()
      return reply(c, funded.recordOf(stake))
    })
    .post('/pool/request-withdraw', async c => {
      const stake = await namedStake(c)
      // Without a message: that is how the wallet knows an earlier withdrawal to be under way.
      if (stake.isWithdrawing) return c.json({ Error: { Code: ErrorCode.arguments } }, 400)
      // Sets a flag and pays nothing yet; the GET route below answers 1 until `advance` has
      // cleared it.
      funded.withdraw(stake)
      return reply(c, true)
    })
    .get('/pool/request-withdraw', c => reply(c, { Status: askedStake(c)?.isWithdrawing ? 1 : 0 }))
    .post('/pool/request-unstake', async c => {
      // Throws when an unstake was asked for before or a withdrawal is under way.
      funded.unstake(await namedStake(c))
      return reply(c, true)
    })
    .get('/pool/request-unstake', c =>
      reply(c, { Status: [undefined, 'pending', 'done'].indexOf(askedStake(c)?.unstake) }),
    )
    .post('/shadenode/check-tx', async c => {
      const { Txs } = await bodyOf(c)
      if (!Array.isArray(Txs)) throw new ServiceError(ErrorCode.arguments, 'Txs must be a list.')
      // Gives back those ids that paid rewards, in the order asked; entries that aren't text drop
      // out.
      return reply(c, Txs.filter(funded.isPayout))
    })
    .get('/system/last-update-firmware', c => {
      const time = updates.get(updateKey(c))
      // Without a noted time this is undefined, which `reply` sends as null.
      return reply(c, time && { UpdatedAt: new Date(time).toISOString() })
    })
    .post('/system/last-update-firmware', c => {
      updates.set(updateKey(c), Date.now()) // phones compare it with their own clock
      return reply(c, true)
    })
}
