import { Hono } from 'hono'
import type { CoinList } from '../coin/coinList'
import { originOf, reply } from '../http/reply'
import { minAmount } from '../seed/limits'
import type { Switch } from '../seed/switches'
import { partnerPrices } from '../shop/terms'
import type { ApiEnv } from './session'

/** Settings of the service that every wallet reads. */
export const systemRoutes = (coins: CoinList, switches: Map<string, Switch>) =>
  new Hono<ApiEnv>()
    .get('/system/configs', c =>
      reply(c, {
        DisableDecentralized: 0,
        BuyNodeShadeTokensPartner: JSON.stringify(partnerPrices(coins)),
        MinerShipInfo: 'within 5 business days',
      }),
    )
    .get('/system/disable-function-configs', c => reply(c, [...switches.values()]))
    .get('/service/min-max-amount', c =>
      reply(
        c,
        coins
          .coins()
          .filter(coin => !coin.portal)
          .map(coin => ({
            TokenID: coin.tokenID,
            Symbol: coin.symbol,
            ShadeSymbol: `p${coin.symbol}`,
            MinAmount: minAmount(coin),
            MaxAmount: 0,
          })),
      ),
    )

/** The latest release for a platform; asked without a token. */
export const versionRoutes = () =>
  new Hono().get('/system/:platform{ios|android}/last-version', c =>
    reply(c, { Version: '5.0.0', Link: `${originOf(c)}/community/get-the-app` }),
  )
