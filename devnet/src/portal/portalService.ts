import { Hono } from 'hono'
import { wireAmount } from '../coin/units'
import { bodyOf, reply, requiredText } from '../http/reply'
import { PORTAL } from '../seed/limits'
import type { Portal, PortalShield, PortalUnshield } from './portal'

// What the wallet library asks the portal. Replies are {Result} or {Error: {Code, Message}};
// amounts are whole numbers in base units of the shielded coin, times are milliseconds.
//
//   GET  /portal/coins/<token id>       {IsPortal, MinShieldAmount, MinUnshieldAmount, AverageUnshieldFee};
//                                       {IsPortal: false} for any other coin
//   GET  /portal/unshield-fee           average outside fee of an unshield, a number
//   POST /portal/shielding-address      {TokenID, PaymentAddress, ChainName} gives {Address}, always the same one;
//                                       the message begins "Shielding address is not compatible" when there is none
//   GET  /portal/registration?PaymentAddress=…&ShieldingAddress=…    true when the portal watches the address
//   POST /portal/registration           {PaymentAddress, ShieldingAddress} gives true
//   GET  /portal/shields?PaymentAddress=…&TokenID=…      {txId, reqTxID, externalTxID, time, amount, status,
//                                       confirmations, quorlanAddress, externalAddress}[], newest first;
//                                       status is the name PENDING, PROCESSING, SUCCESS or FAILED
//   GET  /portal/unshields?PaymentAddress=…&TokenID=…    the same with externalFee, without confirmations;
//                                       status is PENDING, PROCESSING, COMPLETE or REFUND

const toWire = <Move extends PortalShield | PortalUnshield>({ kind: _, ...move }: Move) => ({
  ...move,
  amount: wireAmount(move.amount),
})

export const portalService = (portal: Portal) =>
  new Hono()
    .get('/coins/:tokenID', c =>
      reply(
        c,
        portal.isPortalCoin(c.req.param('tokenID'))
          ? {
              IsPortal: true,
              MinShieldAmount: PORTAL.minShield,
              MinUnshieldAmount: PORTAL.minUnshield,
              AverageUnshieldFee: PORTAL.unshieldFee,
            }
          : { IsPortal: false },
      ),
    )
    .get('/unshield-fee', c => reply(c, PORTAL.unshieldFee))
    .post('/shielding-address', async c => {
      const body = await bodyOf(c)
      const mainnet = body.ChainName !== 'testnet'
      return reply(c, {
        Address: portal.shieldingAddress(requiredText(body, 'TokenID'), requiredText(body, 'PaymentAddress'), mainnet),
      })
    })
    .get('/registration', c => {
      const owner = portal.ownerOf(c.req.query('ShieldingAddress') ?? '')
      return reply(c, !!owner && owner.paymentAddress === c.req.query('PaymentAddress'))
    })
    .post('/registration', async c => {
      const body = await bodyOf(c)
      portal.register(requiredText(body, 'PaymentAddress'), requiredText(body, 'ShieldingAddress'))
      return reply(c, true)
    })
    .get('/shields', c =>
      reply(c, portal.shields(c.req.query('PaymentAddress') ?? '', c.req.query('TokenID') ?? '').map(toWire)),
    )
    .get('/unshields', c =>
      reply(c, portal.unshields(c.req.query('PaymentAddress') ?? '', c.req.query('TokenID') ?? '').map(toWire)),
    )
