/*
 * Builds the whole network in one process: it opens the records, the clock, the chain and the
 * services, then mounts the services under path prefixes of a single Hono app. Services share
 * state by being handed the same objects, so the order of the lines below follows who needs whom.
 * A timer moves the bridge, the portal and the stakes on while the chain confirms. The caller gets
 * the app, some handles, and `stop` and `close`, to be called in that order.
 */
import { resolve } from 'node:path'
import { type HttpBindings } from '@hono/node-server'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { apiService } from './api/apiService'
import { openSessions } from './api/session'
import { openBridge } from './bridge/bridge'
import { openClock } from './chain/clock'
import { BLOCK_TIME, createChain } from './chain/createChain'
import { openCoinList } from './coin/coinList'
import { coinService } from './coin/coinService'
import { openCustomCoins } from './coin/customCoins'
import { controlRoutes, createControls, faulty } from './controls'
import { openDevices } from './devices/devices'
import { playedInternet } from './devices/internet'
import { createExchange } from './exchange/exchange'
import { deviceRoutes } from './funded/deviceRoutes'
import { openFundedStakes } from './funded/fundedStakes'
import { isolation } from './http/isolation'
import { limitBody } from './http/limitBody'
import { packJson } from './http/packJson'
import { ErrorCode, onError } from './http/reply'
import { webApp } from './http/webApp'
import { icons } from './icons/icons'
import { nodeService } from './node/nodeService'
import { createOlderExchange } from './older-exchange/olderExchange'
import { openOutside } from './outside/outside'
import { chart } from './pages/chart'
import { community } from './pages/community'
import { explorer } from './pages/explorer'
import { faucet } from './pages/faucet'
import { fonts } from './pages/fonts'
import { monitor } from './pages/monitor'
import { sampleApp } from './pages/sampleApp'
import { pancakeContracts } from './pancake/contracts'
import { pancakeService } from './pancake/pancakeService'
import { pancakeSeeds } from './pancake/seeds'
import { createPancakeTrades } from './pancake/trades'
import { openPortal } from './portal/portal'
import { portalService } from './portal/portalService'
import { openCaptcha } from './provide/captcha'
import { createPayouts } from './provide/payouts'
import { openProvide } from './provide/provide'
import { provideRoutes } from './provide/provideRoutes'
import { provideSeeds } from './provide/terms'
import { openRealtime } from './realtime/realtime'
import { defaultSwitches } from './seed/switches'
import { collector } from './services/collector'
import { deviceNetwork, openDeviceLogs } from './services/deviceNetwork'
import { dexTokens } from './services/dexTokens'
import { homeConfig } from './services/homeConfig'
import { notifier } from './services/notifier'
import { openPush } from './services/push'
import { openUpdates } from './services/updates'
import { openShop } from './shop/shop'
import { shopRoutes } from './shop/shopRoutes'
import { createStakingPools } from './staking/pools'
import { stakingSeeds } from './staking/seeds'
import { stakingService } from './staking/stakingService'
import { lockDirectory } from './store/lock'
import { openRecords } from './store/records'
import { createStakes, validatorSeeds } from './validators/stakes'
import { openValidators } from './validators/validators'
import { openVendor } from './vendor/vendor'
import { vendorService } from './vendor/vendorService'

/**
 * Each option may be left out: blocks then come at `BLOCK_TIME`, and there are no wallet pages, no
 * `/controls` and no trader.
 */
export interface NetworkOptions {
  /** folder of the wallet as built for the browser */
  web?: string
  /** milliseconds between blocks; 0 = at once */
  blockTime?: number
  /** opens /controls to everyone who can reach the port: for tests only */
  controls?: boolean
  /** lets a trader keep a book and trade now and then; tests do without, since he moves the prices */
  trader?: boolean
}

/** Opens the chain and every service, and gives each its address. */
export const buildNetwork = (
  { web, blockTime = BLOCK_TIME, controls: open, trader = false }: NetworkOptions,
  directory?: string,
) => {
  // Taken before records and chain get the directory, and given back last in `close`. Without a
  // directory there is nothing to lock.
  const unlock = directory ? lockDirectory(directory) : undefined
  const records = openRecords(directory)
  const { now, move: moveClock } = openClock(records)
  // Services that answer requests come before the chain: reading its journal fills them.
  const staking = createStakingPools()
  // These objects exist in two stages. Here they only offer their request tables, since there is
  // no chain yet; the two exchanges get chain and coins later through `open`, the others are
  // handed to the services that work with them.
  const exchange = createExchange()
  const olderExchange = createOlderExchange()
  const pancake = createPancakeTrades()
  const payouts = createPayouts()
  const stakes = createStakes()
  // If two tables had the same key, the later one would silently replace the earlier, so each
  // request type must belong to one service.
  const requests = {
    ...payouts.requests,
    ...exchange.requests,
    ...staking.requests,
    ...pancake.requests,
    ...stakes.requests,
    ...olderExchange.requests,
  }
  const chain = createChain({ directory, blockTime, now, requests })
  chain.seed([...stakingSeeds(), ...pancakeSeeds(), ...provideSeeds(), ...validatorSeeds()])
  const sessions = openSessions(records, now)
  // The coin list needs the exchange's market, and the exchange needs the coin list to open.
  // Having `createExchange` apart from `open` breaks this circle.
  const coins = openCoinList(records, exchange.market, now)
  const trading = exchange.open(chain, coins, trader)
  const older = olderExchange.open(chain, coins)
  const custom = openCustomCoins(chain, records, coins, now)
  const push = openPush(now)
  const updates = openUpdates()
  const events = notifier(sessions, push)
  const bridge = openBridge({ chain, records, coins, now, events: events.bridge })
  const portal = openPortal({ chain, records, coins, now, events: events.portal })
  const provide = openProvide({ chain, records, payouts, now, onPaid: events.provide })
  const captcha = openCaptcha(now)
  const shop = openShop(chain, records)
  const outside = openOutside({ records, coins, bridge })
  // `openOutside` is not told of pancake, so its contracts are added to the finished object in
  // place. A contract under an existing key would be replaced.
  Object.assign(outside.bsc.contracts, pancakeContracts(pancake.pairs))
  const vendor = openVendor(records, now)
  const realtime = openRealtime(records)
  const deviceLogs = openDeviceLogs()
  const funded = openFundedStakes(chain, records, now)
  const validators = openValidators(chain, stakes, funded, records)
  const devices = openDevices(records, playedInternet(vendor, realtime, deviceLogs))
  // One Map goes to both the controls and `/api`, so a change made through one is seen by the
  // other. It starts from the defaults at each build.
  const switches = new Map(defaultSwitches().map(feature => [feature.Name, feature]))
  // Made even when `/controls` is closed, because `faulty` and the caller use the same object. The
  // option `controls` decides only about the route.
  const controls = createControls({
    chain,
    exchange: trading.controls,
    olderExchange: older.controls,
    validators: validators.controls,
    devices: devices.controls,
    vendor,
    deviceLogs,
    moveClock,
    sessions,
    bridge,
    portal,
    push,
    updates,
    switches,
    shop,
  })

  // Outside chains and the services between them move at the pace of the blocks.
  const advance = () => {
    // While nothing is being confirmed, the outside world stands still too, and no request moves
    // on.
    if (!chain.confirming) return
    bridge.advance()
    portal.advance()
    provide.advance()
    validators.advance()
    funded.advance()
  }
  // A block time of 0 gives a tick every 5 ms instead of a timer that fires as fast as it can;
  // from 5 ms up the block time itself is used.
  const clock = setInterval(advance, Math.max(blockTime, 5))
  // The timer alone must not keep the process alive.
  clock.unref()

  // A method of the older exchange would win over one of the same name from the validators.
  const node = nodeService(chain, { ...validators.methods, ...older.methods })
  // The first prefix that fits answers. One full node stands behind all addresses that take transactions.
  const services: Record<string, Hono> = {
    '/node': node,
    '/request': node,
    '/coin/txservice': node,
    '/coin/staking': stakingService(chain, staking),
    '/coin/pancake': pancakeService(chain, pancake),
    '/api/pool/staker': provideRoutes({ chain, provide, captcha, sessions }),
    '/api/order': shopRoutes(shop, coins, sessions),
    '/api/shadedefi': older.historyRoutes(sessions),
    '/api': apiService({
      devices: deviceRoutes(funded, records),
      validators,
      chain,
      records,
      sessions,
      coins,
      custom,
      bridge,
      switches,
    }),
    '/coin': coinService(coins, trading.service),
    '/portal': portalService(portal),
    '/outside': outside.router,
    '/device-network/chain': node,
    '/device-network': deviceNetwork(deviceLogs),
    '/vendor': vendorService(vendor),
    ...realtime.services,
    '/devices': devices.router,
    '/home-config': homeConfig(),
    '/icons': icons(custom),
    '/captcha': captcha.router,
    '/collector': collector(),
    '/explorer': explorer(chain, coins),
    '/faucet': faucet({ chain, coins, bridge, portal }),
    '/dex': dexTokens(),
    '/chart': chart(),
    '/community': community(),
    '/monitor': monitor(chain, stakes, funded),
    '/sample-app': sampleApp(),
    '/page-fonts': fonts(),
    '/push': push.router,
    '/updates': updates.router,
    ...(open && { '/controls': controlRoutes(controls) }),
  }

  // Not strict: a path with a slash at its end finds the same route as the path without it.
  const app = new Hono<{ Bindings: HttpBindings }>({ strict: false })
  app.onError(onError)
  app.use(isolation)
  // Any page may ask: the app runs on other ports while it is being developed, and on phones.
  app.use(cors({ origin: '*', allowMethods: ['GET', 'POST', 'PUT', 'DELETE'], maxAge: 86_400 }))
  // Middleware runs in the order given here. A browser's preflight request is answered by `cors`
  // and does not come this far.
  app.use(packJson)
  app.use(limitBody)
  app.use(faulty(controls))
  // Entries come in the order in which they were written, and the more exact prefix has to stand
  // first. Were `/coin` above `/coin/staking`, its catch-all below would answer every staking call
  // with 404.
  for (const [prefix, service] of Object.entries(services)) {
    app.route(prefix, service)
    // Closes the prefix: an unknown path such as `/coin/nothing` gets a JSON error and does not
    // fall through to the wallet's page, which a client would fail to parse.
    app.all(`${prefix}/*`, c =>
      c.json({ Error: { Code: ErrorCode.notFound, Message: `There is no ${c.req.path}.` } }, 404),
    )
  }
  // Mounted at the root, so it must follow the prefixes and come before the `*` of the wallet,
  // which would take its GET requests.
  app.route('/', validators.virtualNode)
  if (web) app.get('*', webApp(resolve(web)))

  return {
    app,
    realtime,
    devices,
    outside,
    chain,
    controls,
    // Ends what runs by itself, the timer first, so that no tick reaches services that are
    // shutting down. Call it before `close`, or a tick could work on closed records.
    stop: () => {
      clearInterval(clock)
      trading.stop()
      push.close()
      devices.stop()
      realtime.hangUp()
      outside.relay.hangUp()
    },
    // The portal goes before the chain and the records that it was given. The lock is released
    // last, so that nobody else takes the directory while it is still in use.
    close: () => {
      portal.close()
      chain.close()
      records.close()
      unlock?.()
    },
  }
}
