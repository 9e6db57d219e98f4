import { randomBytes } from 'node:crypto'
import { Hono } from 'hono'
import { MetadataType, PANCAKE_ADDRESS, publicKeyOfAddress, type PancakeFee } from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'
import { bodyOf, ErrorCode, reply, requiredText, ServiceError } from '../http/reply'
import { rowOf, TRADE_FEE, type PancakeTrades } from './trades'

// Trading on PancakeSwap. No token is needed, and the service keeps nothing: a quote stays good through a restart.
//
//   GET  /coin/pancake/tokens
//   POST /coin/pancake/fee      {sellTokenId, buyTokenId}   null for coins that aren't traded there
//   POST /coin/pancake/trades   {address}                   newest first, those that wait for their block included

/** The network's own account on the played chain. */
const SIGN_ADDRESS = '0x5100000000000000000000000000000000000004'

export const pancakeService = (chain: NodeChain, { tokens, answered }: PancakeTrades) =>
  new Hono()
    .get('/tokens', c => reply(c, [...tokens.values()]))
    .post('/fee', async c => {
      const body = await bodyOf(c)
      const [sell, buy] = [requiredText(body, 'sellTokenId'), requiredText(body, 'buyTokenId')]
      if (sell === buy || !tokens.has(sell) || !tokens.has(buy)) return reply(c, null)
      return reply(c, {
        feeAddress: PANCAKE_ADDRESS,
        tradeID: randomBytes(8).toString('hex'),
        signAddress: SIGN_ADDRESS,
        originalTradeFee: Number(TRADE_FEE),
      } satisfies PancakeFee)
    })
    .post('/trades', async c => {
      const publicKey = publicKeyOfAddress((await bodyOf(c)).address)
      if (!publicKey) throw new ServiceError(ErrorCode.arguments, 'address must be a payment address.')
      const waiting = chain.ledger.pending.flatMap(({ id, time, sender, metadata }) =>
        sender === publicKey && metadata?.Type === MetadataType.PANCAKE_TRADE ? rowOf({ id, time, metadata }) : [],
      )
      return reply(c, [...answered(chain.ledger.account(publicKey)?.address ?? ''), ...waiting].reverse())
    })
