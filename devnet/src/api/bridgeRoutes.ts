/*
 * Translates the wallet's shield and unshield calls into calls of the bridge, and its items back
 * into wire fields. A shield needs one call, which hands out a deposit address. An unshield takes
 * two: an offer that returns an ID or a temporary address together with the fees, then a report of
 * the transaction that the user sent, which finds the offer again by that ID or address. The
 * bridge keeps all state; the handlers here hold none between requests.
 */
import { Hono, type Context } from 'hono'
import type { Bridge } from '../bridge/bridge'
import { AddressType, isContractItem, toWire } from '../bridge/bridgeItem'
import { FEE_ADDRESS } from '../bridge/serviceAddress'
import type { CoinList } from '../coin/coinList'
import { bodyOf, originOf, reply, requiredText, textOf, type Body } from '../http/reply'
import { CurrencyType, QIV } from '../seed/coins'
import { minAmount, shieldFee } from '../seed/limits'
import { isOutsideAddress } from '../seed/outsideAddress'
import type { ApiEnv } from './session'

// Shield and unshield requests. "ota/…" is for coins that a service takes in, "eta/…" for Ethereum,
// "bsc/…" for Binance Smart Chain. "ota/generate" means both directions: its AddressType tells which.

const FAST = 2

export const bridgeRoutes = (bridge: Bridge, coins: CoinList) => {
  const shield = (c: Context, body: Body) => {
    // A missing, zero or non-numeric CurrencyType becomes undefined, which leaves the choice of
    // the type to the bridge.
    const item = bridge.shieldAddress({
      tokenID: requiredText(body, 'PrivacyTokenAddress'),
      currencyType: Number(body.CurrencyType) || undefined,
      wallet: requiredText(body, 'WalletAddress'),
    })
    // Looked up by the token of the item, which must be in the coin list. The reply gives this one
    // figure under both fee names.
    const fee = shieldFee(coins.find(item.tokenID)!)
    return reply(c, {
      Address: item.address,
      // A contract's address has no end.
      ...(!isContractItem(item) && { ExpiredAt: new Date(item.expiredAt!).toISOString() }),
      Decentralized: isContractItem(item) ? 2 : 0,
      EstimateFee: fee,
      TokenFee: fee,
    })
  }

  const offer = (c: Context, body: Body, temporary: boolean) => {
    const { item, fees } = bridge.offer(
      {
        tokenID: requiredText(body, 'PrivacyTokenAddress'),
        currencyType: Number(body.CurrencyType),
        wallet: requiredText(body, 'WalletAddress'),
        destination: requiredText(body, 'PaymentAddress'),
        amount: requiredText(body, 'QuorlanAmount'),
        memo: textOf(body, 'Memo'),
      },
      temporary,
    )
    // Only a temporary offer shows its address, since the coins go there and the later report
    // names it. In the other flow the user burns the coins and reports the burn with the ID.
    return reply(c, {
      ID: item.id,
      FeeAddress: FEE_ADDRESS,
      ...(temporary && { Address: item.address }),
      PrivacyFees: fees,
    })
  }

  const estimate = async (c: Context) => offer(c, await bodyOf(c), false)

  const addWithdrawal = async (c: Context) => {
    const body = await bodyOf(c)
    const item = bridge.find(Number(body.ID))
    // The comparison is strict: the number 2 asks for the fast level, while the text "2" or a
    // missing level means the normal one.
    bridge.register(item, requiredText(body, 'QuorlanTx'), body.UserFeeLevel === FAST)
    return reply(c, true)
  }

  return (
    new Hono<ApiEnv>()
      .post('/ota/generate', async c => {
        const body = await bodyOf(c)
        // Only the number 2 leads to an unshield. Any other AddressType, even a missing one, is
        // handled as a shield.
        return body.AddressType === AddressType.unshield ? offer(c, body, true) : shield(c, body)
      })
      .post('/eta/generate', async c => shield(c, await bodyOf(c)))
      .post('/bsc/generate', async c => {
        const body = await bodyOf(c)
        // The request names no type. Only QIV has more than one, and one address serves both its chains.
        return shield(c, body.PrivacyTokenAddress === QIV ? { ...body, CurrencyType: CurrencyType.erc20 } : body)
      })

      .post('/eta/estimate-fees', estimate)
      .post('/bsc/estimate-fees', estimate)
      .post('/eta/add-tx-withdraw', addWithdrawal)
      .post('/bsc/add-tx-withdraw', addWithdrawal)
      .post('/ota/update-fee', async c => {
        const body = await bodyOf(c)
        const item = bridge.byTemporaryAddress(requiredText(body, 'Address'))
        bridge.register(item, requiredText(body, 'QuorlanTxToPayOutsideChainFee'), body.UserFeeLevel === FAST)
        return reply(c, true)
      })

      .get('/ota/valid/:currencyType/:address', c =>
        reply(c, isOutsideAddress(Number(c.req.param('currencyType')), c.req.param('address').trim())),
      )
      .get('/eta/is-eth-account', c => reply(c, /^0x[0-9a-f]{40}$/i.test(c.req.query('address') ?? '')))

      .post('/eta/history', async c => {
        const body = await bodyOf(c)
        const tokenID = requiredText(body, 'PrivacyTokenAddress')
        const coin = coins.find(tokenID)
        // An unknown coin gives an empty history and no error. The list is then empty, so the
        // coin! below is never reached without a coin.
        const items = coin ? bridge.history(requiredText(body, 'WalletAddress'), tokenID) : []
        return reply(
          c,
          items.map(item => toWire(item, coin!, minAmount(coin!), originOf(c))),
        )
      })
      .post('/eta/remove', async c => {
        bridge.remove(Number((await bodyOf(c)).ID))
        return reply(c, true)
      })
      // {ID}: takes an expired deposit address, or a deposit with a wrong amount, up again.
      .post('/eta/retry', async c => {
        bridge.retry(Number((await bodyOf(c)).ID))
        return reply(c, true)
      })
  )
}
